/*
 * Lets the user choose image files and turns them into JPEG data one after another; a file that
 * fails is reported and left out, so fewer pictures than files may return.
 */
import { askForFiles } from './browserFiles/askForFiles';
import type { Picture, PictureOptions } from './images';
import { report } from './report';
import { shrinkPhoto } from './shrinkPhoto';

const shrink = async (file: File, quality: number): Promise<Picture> => {
  const address = URL.createObjectURL(file);
  try {
    return { uri: '', mimeType: 'image/jpeg', base64: await shrinkPhoto(address, quality) };
  } finally {
    // An object URL holds the file until revoked. The `await` above delays this until shrinking
    // has ended.
    URL.revokeObjectURL(address);
  }
};

/** Lets the user choose pictures. Returns none if they cancel. */
export const pickPictures = async ({
  quality,
  several = false,
  onChosen,
}: PictureOptions): Promise<Picture[]> => {
  const pictures: Picture[] = [];
  const files = await askForFiles({ accept: 'image/*', several });
  onChosen?.();
  for (const file of files) {
    try {
      pictures.push(await shrink(file, quality));
    } catch (error) {
      report(error, 'choosing a picture');
    }
  }
  return pictures;
};
