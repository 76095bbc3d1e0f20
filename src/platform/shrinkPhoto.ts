import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { deleteFile } from './files';
import { photoSize } from './photoSize';

/** Makes a JPEG picture of a size that can be sent, with a quality from 0 to 1; returns its bare content. */
export const shrinkPhoto = async (address: string, quality: number): Promise<string> => {
  const whole = await ImageManipulator.manipulate(address).renderAsync();
  const small = await ImageManipulator.manipulate(whole).resize(photoSize(whole)).renderAsync();
  const saved = await small.saveAsync({ compress: quality, format: SaveFormat.JPEG, base64: true });
  // Left to themselves, ten such pictures fill the memory.
  whole.release();
  small.release();
  deleteFile(saved.uri);
  return saved.base64 ?? '';
};
