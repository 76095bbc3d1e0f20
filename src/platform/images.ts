import { launchImageLibraryAsync } from 'expo-image-picker';
import { report } from './report';
import { shrinkPhoto } from './shrinkPhoto';

export interface Picture {
  /** Where the phone has it; "" in browsers, which give no address that lasts. */
  uri: string;
  mimeType: string;
  base64: string;
}

export interface PictureOptions {
  /** From 0 to 1. */
  quality: number;
  several?: boolean;
}

/** Pictures chosen from the phone; none when the user cancels. */
export const pickPictures = async ({ quality, several = false }: PictureOptions): Promise<Picture[]> => {
  try {
    const { assets } = await launchImageLibraryAsync({ allowsMultipleSelection: several });
    const pictures: Picture[] = [];
    // One after the other: each takes much memory.
    for (const { uri } of assets ?? []) {
      pictures.push({ uri, mimeType: 'image/jpeg', base64: await shrinkPhoto(uri, quality) });
    }
    return pictures;
  } catch (error) {
    report(error, 'choosing a picture');
    return [];
  }
};
