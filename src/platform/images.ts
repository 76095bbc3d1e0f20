import { launchImageLibraryAsync } from 'expo-image-picker';
import { report } from './report';
import { shrinkPhoto } from './shrinkPhoto';

export interface Picture {
  /** Path on the phone; "" in browsers, which have no permanent address for it. */
  uri: string;
  mimeType: string;
  base64: string;
}

export interface PictureOptions {
  /** From 0 to 1. */
  quality: number;
  several?: boolean;
  /** Called before the chosen pictures are processed, which takes about a second for each large one. */
  onChosen?: () => void;
}

/** Lets the user choose pictures. Returns none if they cancel. */
export const pickPictures = async ({
  quality,
  several = false,
  onChosen,
}: PictureOptions): Promise<Picture[]> => {
  try {
    const { assets } = await launchImageLibraryAsync({ allowsMultipleSelection: several });
    onChosen?.();
    const pictures: Picture[] = [];
    // One at a time, as each needs a lot of memory.
    for (const { uri } of assets ?? []) {
      pictures.push({ uri, mimeType: 'image/jpeg', base64: await shrinkPhoto(uri, quality) });
    }
    return pictures;
  } catch (error) {
    report(error, 'choosing a picture');
    return [];
  }
};
