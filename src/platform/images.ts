import {
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { report } from '@/foundation/report';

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

/** Null when the user cancels or doesn't allow the camera. */
export const takePicture = async ({ quality }: PictureOptions): Promise<Picture | null> => {
  try {
    const { granted } = await requestCameraPermissionsAsync();
    if (!granted) return null;
    return toPictures(await launchCameraAsync({ quality, base64: true }))[0] ?? null;
  } catch (error) {
    report(error, 'taking a picture');
    return null;
  }
};
