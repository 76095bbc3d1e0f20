import { type ImagePickerResult, launchImageLibraryAsync } from 'expo-image-picker';
import { report } from './report';

export interface Picture {
  uri: string;
  mimeType: string;
  base64: string;
}

export interface PictureOptions {
  /** From 0 to 1. */
  quality: number;
  several?: boolean;
}

const toPictures = ({ assets }: ImagePickerResult): Picture[] =>
  (assets ?? []).map(({ uri, mimeType, base64 }) => ({
    uri,
    mimeType: mimeType ?? 'image/jpeg',
    base64: base64 ?? '',
  }));

/** Pictures chosen from the phone; none when the user cancels. */
export const pickPictures = async ({ quality, several = false }: PictureOptions): Promise<Picture[]> => {
  try {
    return toPictures(
      await launchImageLibraryAsync({ quality, base64: true, allowsMultipleSelection: several }),
    );
  } catch (error) {
    report(error, 'choosing a picture');
    return [];
  }
};
