/*
 * Draws a picture and its caption on a canvas and returns the result as an object URL. The picture
 * is loaded first, then the caption is broken into lines, because their number sets the height of
 * the canvas. An error in any of these steps is reported and yields the original path.
 */
import { report } from '@/platform/report';

const MARGIN = 40;
const TEXT_SIZE = 44;
const LINE = 60;
const WIDTH = 1080;

const load = (address: string): Promise<HTMLImageElement> =>
  new Promise((resolve, reject) => {
    const image = new Image();
    // Must be set before `src`. Without it, a picture from another origin would taint the canvas,
    // and `toBlob` would throw.
    image.crossOrigin = 'anonymous';
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error(`No picture at ${address}`));
    image.src = address;
  });

const linesOf = (context: CanvasRenderingContext2D, text: string): string[] => {
  const lines: string[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    // Chinese text can break anywhere, other text only between words.
    for (const piece of paragraph.match(/[\u2e80-\uffff]|[^\s\u2e80-\uffff]+\s*|\s+/g) ?? []) {
      // A line may be 1080 - 2 * 40 = 1000 pixels wide. The check for an empty line lets a single
      // piece wider than that stand on its own line, uncut.
      if (line && context.measureText(line + piece).width > WIDTH - 2 * MARGIN) {
        lines.push(line);
        line = '';
      }
      line += piece;
    }
    // Also runs for an empty paragraph, so blank lines in the caption are kept.
    lines.push(line);
  }
  return lines;
};

const drawCaption = async (path: string, caption: string): Promise<string> => {
  const image = await load(path);
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser provides no canvas');
  const font = `${TEXT_SIZE}px sans-serif`;
  // Needed before measuring, since line breaks depend on the font.
  context.font = font;
  const lines = linesOf(context, caption);
  const imageHeight = (WIDTH * image.naturalHeight) / image.naturalWidth;
  canvas.width = WIDTH;
  // A picture of 2000 by 1000 is drawn 540 high; with two lines of caption the canvas gets 540 +
  // 120 + 80 = 740.
  canvas.height = imageHeight + lines.length * LINE + 2 * MARGIN;
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, WIDTH, imageHeight);
  // Resizing the canvas has reset its context, including the font.
  context.font = font;
  context.fillStyle = 'black';
  lines.forEach((line, index) => {
    // The y position is the text's baseline, so the first line lies 40 + 44 = 84 pixels below the
    // picture.
    context.fillText(line, MARGIN, imageHeight + MARGIN + TEXT_SIZE + index * LINE);
  });
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!picture) throw new Error('The canvas returned no picture');
  return URL.createObjectURL(picture);
};

export const CreateImage = {
  /** Returns the URL of a picture with the caption below it, or the original path on failure. */
  imagePath: (path: string, caption: string): Promise<string> =>
    drawCaption(path, caption).catch((error) => {
      report(error, 'drawing a caption on a picture');
      return path;
    }),
};

/** Browsers draw on a canvas instead. */
export const CaptionHost = () => null;
