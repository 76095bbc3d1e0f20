import { report } from '@/foundation/report';
import type { Picture, PictureOptions } from './images';

const askForFiles = (several: boolean, camera: boolean): Promise<File[]> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = several;
    if (camera) input.setAttribute('capture', 'environment');
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });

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

const choose = async (quality: number, several: boolean, camera: boolean): Promise<Picture[]> => {
  const pictures: Picture[] = [];
  for (const file of await askForFiles(several, camera)) {
    try {
      pictures.push(await compress(file, quality));
    } catch (error) {
      report(error, 'choosing a picture');
    }
  }
  return pictures;
};

/** Pictures chosen from the device; none when the user cancels. */
export const pickPictures = ({ quality, several = false }: PictureOptions): Promise<Picture[]> =>
  choose(quality, several, false);

/** Null when the user cancels. A computer without a camera offers its files. */
export const takePicture = async ({ quality }: PictureOptions): Promise<Picture | null> =>
  (await choose(quality, false, true))[0] ?? null;
