import { readBlob } from '@/platform/files.web';
import type { Pixels } from './pixels';

/** Returns the picture's pixels, scaled down to the given width. */
export const picturePixels = async (address: string, widest: number): Promise<Pixels> => {
  const content = await readBlob(address);
  if (!content) throw new Error('The picture could not be read');
  const bitmap = await createImageBitmap(content);
  const width = Math.min(widest, bitmap.width);
  const height = Math.max(1, Math.round((bitmap.height * width) / bitmap.width));
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const drawing = canvas.getContext('2d');
  if (!drawing) throw new Error('The browser provides no canvas');
  drawing.drawImage(bitmap, 0, 0, width, height);
  bitmap.close();
  return { width, height, rgba: drawing.getImageData(0, 0, width, height).data };
};

/** Browsers read the pixels from a canvas instead. */
export const PixelsHost = () => null;
