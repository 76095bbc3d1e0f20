import { askForFiles } from './browserFiles/askForFiles';
import type { Picture, PictureOptions } from './images';
import { report } from './report';

/** Photos are made small as on a phone: they travel as text inside a request. */
const compress = async (file: File, quality: number): Promise<Picture> => {
  const bitmap = await createImageBitmap(file);
  const canvas = document.createElement('canvas');
  canvas.width = bitmap.width;
  canvas.height = bitmap.height;
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0);
  bitmap.close();
  const uri = canvas.toDataURL('image/jpeg', quality);
  return { uri, mimeType: 'image/jpeg', base64: uri.split(',')[1] ?? '' };
};

/** Pictures chosen from the device; none when the user cancels. */
export const pickPictures = async ({ quality, several = false }: PictureOptions): Promise<Picture[]> => {
  const pictures: Picture[] = [];
  for (const file of await askForFiles({ accept: 'image/*', several })) {
    try {
      pictures.push(await compress(file, quality));
    } catch (error) {
      report(error, 'choosing a picture');
    }
  }
  return pictures;
};
