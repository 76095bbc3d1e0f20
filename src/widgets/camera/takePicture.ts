import type { CameraCapturedPicture, CameraView } from 'expo-camera';
import { deleteFile } from '@/platform/files';
import { report } from '@/platform/report';
import { shrinkPhoto } from '@/platform/shrinkPhoto';

export interface TakenPicture {
  /** Without the data URL prefix. */
  readonly base64: string;
  readonly exif?: object;
}

/** A camera that was just opened may not be ready. */
const ATTEMPTS = 20;
const PAUSE = 250;

const shoot = async (camera: CameraView, attempts = ATTEMPTS): Promise<CameraCapturedPicture> => {
  try {
    return await camera.takePictureAsync({ quality: 1, imageType: 'jpg', exif: true });
  } catch (error) {
    if (attempts === 1) throw error;
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return shoot(camera, attempts - 1);
  }
};

/** Returns null if the camera provides no picture. The temporary file is deleted. */
export const takePicture = async (camera: CameraView, quality: number): Promise<TakenPicture | null> => {
  try {
    const { uri, exif } = await shoot(camera);
    const base64 = await shrinkPhoto(uri, quality);
    if (!uri.startsWith('data:')) deleteFile(uri);
    return base64 ? { base64, exif } : null;
  } catch (error) {
    report(error, 'taking a picture');
    return null;
  }
};
