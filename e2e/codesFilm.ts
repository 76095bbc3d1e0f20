import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import JsBarcode from 'jsbarcode';

/** A video of changing barcodes that the browser uses as its camera. */

const WIDTH = 640;
const HEIGHT = 480;
const FRAMES_A_SECOND = 5;
const WHITE = 235;
const BLACK = 16;
/** The width of the narrowest bar in pixels. */
const BAR = 4;

const barsOf = (code: string): string => {
  const drawn: { encodings?: readonly { data: string }[] } = {};
  JsBarcode(drawn, code, { format: 'EAN13' });
  return (drawn.encodings ?? []).map(({ data }) => data).join('');
};

/**
 * A grey frame in the video format: the brightness of each pixel, then the colours at a quarter of the
 * resolution.
 */
const frameOf = (code: string): Buffer => {
  const bars = barsOf(code);
  const left = (WIDTH - bars.length * BAR) / 2;
  const row = Buffer.alloc(WIDTH, WHITE);
  for (const [place, bit] of [...bars].entries()) {
    if (bit === '1') row.fill(BLACK, left + place * BAR, left + (place + 1) * BAR);
  }
  const blank = Buffer.alloc(WIDTH * 120, WHITE);
  const picture = Buffer.concat([blank, ...Array(HEIGHT - 240).fill(row), blank]);
  return Buffer.concat([Buffer.from('FRAME\n'), picture, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)]);
};

/** Shows each code for the given number of seconds. Returns the path of the video. */
export const filmCodes = (codes: readonly string[], seconds: number): string => {
  const frames = codes.flatMap((code) => Array(Math.round(seconds * FRAMES_A_SECOND)).fill(frameOf(code)));
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F${FRAMES_A_SECOND}:1 Ip A1:1 C420jpeg\n`);
  mkdirSync('.cache', { recursive: true });
  const film = `${process.cwd()}/.cache/codes-${codes.join('-')}.y4m`;
  // Renamed when complete, because another worker may be reading the file.
  writeFileSync(`${film}.${process.pid}`, Buffer.concat([head, ...frames]));
  renameSync(`${film}.${process.pid}`, film);
  return film;
};
