import { report } from '@/platform/report';
import { picturePixels } from '@/widgets/pictures/picturePixels';
import type { Pixels } from '@/widgets/pictures/pixels';
import type { Raster } from './escpos';
import type { PrintJob } from './PrinterManagerV2';
import { paperOf } from './printSettings';

/** Converts pictures to black and white dots. */

/** Pixels darker than this are printed; transparent ones aren't. */
const DARK = 160;

const rasterOf = ({ width, height, rgba }: Pixels): Raster => {
  const bytesPerRow = Math.ceil(width / 8);
  const bits = new Uint8Array(bytesPerRow * height);
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      const at = 4 * (y * width + x);
      const [red = 255, green = 255, blue = 255, alpha = 0] = rgba.subarray(at, at + 4);
      const light = 255 - (alpha / 255) * (255 - (0.3 * red + 0.59 * green + 0.11 * blue));
      const place = y * bytesPerRow + (x >> 3);
      if (light < DARK) bits[place] = (bits[place] ?? 0) | (0x80 >> (x & 7));
    }
  }
  return { bytesPerRow, rows: height, bits };
};

/** Cached, since the logo is the same on every receipt. */
const made = new Map<string, Promise<Raster | undefined>>();

const rasterAt = (path: string, width: number): Promise<Raster | undefined> => {
  const key = `${width} ${path}`;
  const known = made.get(key);
  if (known) return known;
  const raster = picturePixels(path, width)
    .then(rasterOf)
    .catch((error) => {
      report(error, 'reading a picture for the receipt');
      made.delete(key);
      return undefined;
    });
  made.set(key, raster);
  return raster;
};

/** The pictures by placeholder. Those that the content doesn't use are skipped, as are unreadable ones. */
export const rasterPictures = async ({
  images,
  content,
  paper_size,
  dpi,
}: PrintJob): Promise<ReadonlyMap<string, Raster>> => {
  const dots = Math.floor((paperOf(paper_size).reach * dpi) / 25.4 / 8) * 8;
  const pictures = new Map<string, Raster>();
  for (const { find, path } of images) {
    const raster = path && content.includes(`>${find}<`) ? await rasterAt(path, dots) : undefined;
    if (raster) pictures.set(find, raster);
  }
  return pictures;
};
