/*
 * Paints pictures pixel by pixel and packs them as PNG. The part of the name before the hyphen
 * selects size and scene, and the part after it determines the colours, so the same name gives the
 * same picture. picture looks in a cache first; otherwise paint blends the scene's layers into raw
 * lines and png wraps these in chunks.
 */
import { crc32, deflateSync } from 'node:zlib';

/**
 * Draws pictures of products, categories, banners and logos from their file names ("bottle-KICAP01.png").
 * This way the demo needs no image files. PNG, because phones can't show SVG.
 */

type Colour = [red: number, green: number, blue: number];
/** The distance from a point to the edge of the shape, negative inside. */
type Shape = (x: number, y: number) => number;
/**
 * Layers are painted in list order, so a later one covers those before it.
 */
type Layer = [Shape, Colour];

/**
 * For box(33, 30, 67, 90, 9) the point (50, 60) gives across -8 and down -21, so the result is -8
 * - 9 = -17: the nearest side is 17 units away.
 */
const box =
  (left: number, top: number, right: number, bottom: number, round = 2): Shape =>
  (x, y) => {
    // Adding `round` moves the sides inwards. Subtracting it from the final distance moves the
    // edge out again, which leaves the corners rounded.
    const across = Math.abs(x - (left + right) / 2) - (right - left) / 2 + round;
    const down = Math.abs(y - (top + bottom) / 2) - (bottom - top) / 2 + round;
    return Math.hypot(Math.max(across, 0), Math.max(down, 0)) + Math.min(Math.max(across, down), 0) - round;
  };

const disc =
  (centreX: number, centreY: number, radius: number): Shape =>
  (x, y) =>
    Math.hypot(x - centreX, y - centreY) - radius;

const WHITE: Colour = [255, 255, 255];
const PARK: Colour = [206, 224, 196];
/** The backgrounds that don't depend on the subject. */
const GROUNDS: Readonly<Record<string, Colour>> = { poster: WHITE, tile: [232, 238, 226] };

/** Derives a bright colour from a name, so that it stays the same. */
function colourOf(name: string, lightness: number): Colour {
  let hue = 0;
  // The remainder keeps the hue between 0 and 359. "AB" gives 65 and then (65 * 31 + 66) % 360 =
  // 281.
  for (const letter of name) hue = (hue * 31 + letter.charCodeAt(0)) % 360;
  // Converts hue and lightness to one channel by the usual HSL formula with a saturation of 0.55.
  // Hue 0 at lightness 0.55 gives 203, 77 and 77, a soft red.
  const channel = (shift: number) => {
    const turn = (shift + hue / 30) % 12;
    const chroma = 0.55 * Math.min(lightness, 1 - lightness);
    return Math.round(255 * (lightness - chroma * Math.max(-1, Math.min(turn - 3, 9 - turn, 1))));
  };
  // The shifts 0, 8 and 4 belong to red, green and blue in this order.
  return [channel(0), channel(8), channel(4)];
}

/** The content of each picture, on a grid of 100 × 100. */
const scenes: Record<string, (main: Colour, dark: Colour, accent: Colour) => Layer[]> = {
  bottle: (main, dark, accent) => [
    [box(44, 12, 56, 34), main],
    [box(42, 9, 58, 18), dark],
    [box(33, 30, 67, 90, 9), main],
    [box(33, 48, 67, 76, 0), WHITE],
    [disc(50, 62, 9), accent],
  ],
  tin: (main, dark, accent) => [
    [box(26, 22, 74, 84, 5), main],
    [box(25, 20, 75, 27, 3), dark],
    [box(25, 79, 75, 86, 3), dark],
    [disc(50, 53, 16), WHITE],
    [disc(50, 53, 11), accent],
  ],
  packet: (main, dark, accent) => [
    [box(25, 14, 75, 88, 4), main],
    [box(25, 14, 75, 21, 1), dark],
    [box(25, 81, 75, 88, 1), dark],
    [box(32, 32, 68, 52, 10), WHITE],
    [disc(42, 66, 8), accent],
    [disc(57, 66, 8), accent],
  ],
  carton: (main, dark, accent) => [
    [box(18, 30, 82, 84, 2), main],
    [box(18, 22, 82, 36, 2), dark],
    [box(44, 22, 56, 50, 0), accent],
    [box(26, 60, 52, 74, 2), WHITE],
  ],
  sack: (main, dark, accent) => [
    [box(22, 20, 78, 90, 14), main],
    [box(30, 12, 70, 24, 5), main],
    [box(29, 21, 71, 25, 1), dark],
    [box(32, 40, 68, 72, 4), WHITE],
    [disc(50, 56, 10), accent],
  ],
  tool: (main, dark, accent) => [
    [box(45, 34, 55, 90, 4), main],
    [box(24, 16, 76, 36, 5), dark],
    [box(45, 62, 55, 90, 4), accent],
  ],
  category: (main, dark, accent) => [
    [box(14, 52, 48, 86, 4), main],
    [box(52, 52, 86, 86, 4), dark],
    [box(33, 16, 67, 50, 4), accent],
  ],
  // At 480 × 200 the grid reaches from -70 to 170 across, so shapes beyond 0 to 100 fill the sides
  // of the wide picture.
  banner: (main, dark, accent) => [
    [disc(160, 0, 70), main],
    [disc(-55, 115, 60), accent],
    [box(24, 40, 42, 84, 6), dark],
    [box(46, 24, 60, 84, 5), main],
    [box(64, 50, 84, 84, 3), accent],
  ],
  /** On white, because the slide shows white beside pictures of another shape. */
  poster: (main, dark, accent) => [
    [disc(50, 50, 44), main],
    [box(28, 44, 42, 74, 4), dark],
    [box(45, 26, 57, 74, 4), WHITE],
    [box(60, 52, 74, 74, 4), accent],
  ],
  header: (main, dark) => [
    [box(-70, 90, 170, 100, 0), dark],
    [disc(50, 44, 34), dark],
    [disc(50, 44, 24), WHITE],
    [box(37, 40, 47, 57, 2), main],
    [box(53, 31, 63, 57, 2), main],
  ],
  /** A map tile whose roads continue in the adjacent tiles. */
  tile: () => [
    [box(8, 60, 40, 92, 4), PARK],
    [box(-9, 47, 109, 53, 0), WHITE],
    [box(47, -9, 53, 109, 0), WHITE],
    [box(-9, 19, 50, 21, 0), WHITE],
  ],
  logo: (main, dark) => [
    [disc(50, 50, 42), dark],
    [disc(50, 50, 30), WHITE],
    [box(34, 44, 46, 66, 2), main],
    [box(54, 34, 66, 66, 2), main],
  ],
};

function paint(name: string, width: number, height: number): Buffer {
  // Anything after a second hyphen is ignored, and a name without a hyphen has an empty subject.
  const [scene = '', subject = ''] = name.split('-');
  const ground = GROUNDS[scene] ?? colourOf(subject, 0.94);
  // An unknown scene is drawn as a carton. The added star changes the hue, so the accent differs
  // from the main colour.
  const layers = (scenes[scene] ?? scenes.carton)?.(
    colourOf(subject, 0.55),
    colourOf(subject, 0.35),
    colourOf(`${subject}*`, 0.6),
  );
  // The shorter side measures 100 units, and the grid is centred along the longer one.
  const scale = Math.min(width, height) / 100;
  const lines = Buffer.alloc(height * (1 + width * 3));
  let place = 0;
  for (let line = 0; line < height; line++) {
    place++; // each line starts with its filter type, 0
    for (let column = 0; column < width; column++) {
      const x = (column - (width - 100 * scale) / 2) / scale;
      const y = (line - (height - 100 * scale) / 2) / scale;
      // The channels are copied into variables, so blending doesn't alter the shared background
      // colour.
      let [red, green, blue] = ground;
      for (const [shape, colour] of layers ?? []) {
        // Softens edges over one pixel. A point on the edge is covered by half, and one 0.1 units
        // inside at scale 2 by 0.5 + 0.2 = 0.7.
        const cover = Math.min(1, Math.max(0, 0.5 - shape(x, y) * scale));
        red += (colour[0] - red) * cover;
        green += (colour[1] - green) * cover;
        blue += (colour[2] - blue) * cover;
      }
      lines[place++] = red;
      lines[place++] = green;
      lines[place++] = blue;
    }
  }
  return png(width, height, lines);
}

function png(width: number, height: number, lines: Buffer): Buffer {
  const chunk = (type: string, data: Buffer) => {
    // The checksum covers type and data but not the length, so these two are joined first. The
    // length then goes before them and the checksum after them.
    const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
    const frame = Buffer.alloc(8);
    frame.writeUInt32BE(data.length, 0);
    frame.writeUInt32BE(crc32(body), 4);
    return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
  };
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2, 0, 0, 0], 8); // 8 bits per channel, RGB
  // latin1 writes \x89 as a single byte; UTF-8 would make two of it and spoil the signature.
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(lines)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/**
 * Finished pictures by name without extension. Callers share the stored buffer, so they must not
 * change it.
 */
const drawn = new Map<string, Buffer>();

const SIZES: Readonly<Record<string, readonly [width: number, height: number]>> = {
  banner: [480, 200],
  header: [480, 200],
  poster: [480, 480],
  tile: [256, 256],
};

/** Returns the picture for a file name such as "tin-SARDIN1.png". */
export function picture(fileName: string): Buffer {
  const name = fileName.replace(/\.\w+$/, '');
  const found = drawn.get(name);
  if (found) return found;
  const [width, height] = SIZES[name.split('-')[0] ?? ''] ?? [240, 240];
  const made = paint(name, width, height);
  drawn.set(name, made);
  return made;
}
