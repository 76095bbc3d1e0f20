import { photoSize } from './photoSize';

/**
 * Converts a picture to a JPEG that is small enough to send. `quality` ranges from 0 to 1. Returns base64.
 */
export const shrinkPhoto = async (address: string, quality: number): Promise<string> => {
  const image = new Image();
  image.src = address;
  await image.decode();
  const canvas = document.createElement('canvas');
  Object.assign(canvas, photoSize({ width: image.naturalWidth, height: image.naturalHeight }));
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', quality).split(',')[1] ?? '';
};
