import type { LaidPages } from './layPages';

/** The content of a page, without its margins. */
export interface PagePicture {
  readonly jpeg: Uint8Array;
  readonly width: number;
  readonly height: number;
}

/** Pixels per CSS pixel. Long documents use fewer, to be faster to create and send. */
const sharpnessOf = (pages: number): number => (pages > 10 ? 1.5 : 2);
const QUALITY = 0.7;
/** Browsers refuse much wider images. */
const PAGES_AT_ONCE = 20;

// biome-ignore lint/suspicious/noControlCharactersInRegex: they are invalid in XML
const NOT_IN_XML = /[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]/g;

const pictureOf = async (content: string, laid: LaidPages, first: number): Promise<HTMLImageElement> => {
  const { width, height, count } = laid;
  const all = width * count;
  const part = width * Math.min(PAGES_AT_ONCE, count - first);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${part}" height="${height}" viewBox="${first * width} 0 ${part} ${height}"><foreignObject width="${all}" height="${height}">${content}</foreignObject></svg>`;
  const picture = new Image();
  // Content from a "blob:" address would make the canvas unreadable.
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await picture.decode();
  return picture;
};

const readJpeg = async (canvas: HTMLCanvasElement): Promise<Uint8Array> => {
  const blob = await new Promise<Blob | null>((resolve) => {
    canvas.toBlob(resolve, 'image/jpeg', QUALITY);
  });
  if (!blob) throw new Error('The page could not be drawn');
  return new Uint8Array(await blob.arrayBuffer());
};

const isBlank = (pen: CanvasRenderingContext2D): boolean =>
  new Uint32Array(pen.getImageData(0, 0, pen.canvas.width, pen.canvas.height).data.buffer).every(
    (pixel) => pixel === 0xffffffff,
  );

/** Draws the first `count` pages. */
export const drawPages = async (laid: LaidPages, count = laid.count): Promise<PagePicture[]> => {
  const { width, scale } = laid;
  const content = new XMLSerializer().serializeToString(laid.root).replace(NOT_IN_XML, '');
  const canvas = document.createElement('canvas');
  const dots = sharpnessOf(laid.count) * scale;
  canvas.width = Math.round(width * dots);
  canvas.height = Math.round(laid.height * dots);
  const pen = canvas.getContext('2d', { alpha: false, willReadFrequently: true });
  if (!pen) throw new Error('This browser draws no pages');

  const pages: PagePicture[] = [];
  let picture: HTMLImageElement | undefined;
  for (let page = 0; page < count; page += 1) {
    const place = page % PAGES_AT_ONCE;
    if (!picture || place === 0) picture = await pictureOf(content, laid, page);
    pen.resetTransform();
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.scale(dots, dots);
    pen.drawImage(picture, -place * width, 0);
    // A forced break after the last page produces an empty one.
    if (page > 0 && page === count - 1 && isBlank(pen)) break;
    pages.push({ jpeg: await readJpeg(canvas), width: canvas.width, height: canvas.height });
  }
  return pages;
};
