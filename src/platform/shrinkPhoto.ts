import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { deleteFile } from './files';
import { photoSize } from './photoSize';

/**
 * Converts a picture to a JPEG that is small enough to send. `quality` ranges from 0 to 1. Returns base64.
 */
export const shrinkPhoto = async (address: string, quality: number): Promise<string> => {
  const whole = await ImageManipulator.manipulate(address).renderAsync();
  const small = await ImageManipulator.manipulate(whole).resize(photoSize(whole)).renderAsync();
  const saved = await small.saveAsync({ compress: quality, format: SaveFormat.JPEG, base64: true });
  // Without this, ten pictures fill the memory.
  whole.release();
  small.release();
  deleteFile(saved.uri);
  return saved.base64 ?? '';
};
