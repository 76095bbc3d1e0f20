/*
 * Turns a parsed receipt into the bytes sent to the printer. Text lines are laid out by `layLine`
 * for the paper's width and become styled runs, while pictures and codes get commands of their
 * own. `receiptBytes` puts the start and end sequences around them.
 */
import { layLine } from './layLine';
import { encodeText } from './letters';
import type { Align, Receipt, Run, Size } from './markup';

/** Converts a receipt into ESC/POS commands. */

const ESC = 0x1b;
const GS = 0x1d;
const FS = 0x1c;

/**
 * Resets the printer first, so settings left by an earlier job don't carry over, then turns on
 * Chinese letters.
 */
const START = [ESC, 0x40, FS, 0x26];
const LINE_FEED = 0x0a;
/** Feeds the paper past the tear bar, and cuts it if the printer can. */
const END = [ESC, 0x64, 3, GS, 0x56, 66, 0];

/**
 * Height and width are separate bits, and "big" sets both. "small" has none, as it is a different
 * font, chosen in `runBytes`.
 */
const SIZE_BITS: Readonly<Record<Size, number>> = { small: 0, normal: 0, tall: 0x01, wide: 0x10, big: 0x11 };
const ALIGN_CODES: Readonly<Record<Align, number>> = { left: 0, center: 1, right: 2 };

/** One bit per dot; each row starts on a new byte. */
export interface Raster {
  readonly bytesPerRow: number;
  readonly rows: number;
  readonly bits: Uint8Array;
}

/**
 * Lengths are sent as two bytes, low one first: 300 becomes 44 and 1. They must stay below 65,536.
 */
const low = (number: number): number => number & 0xff;
const high = (number: number): number => number >> 8;

const runBytes = ({ text, bold, underline, inverse, size }: Run): number[] => {
  const on = [
    ...(bold ? [ESC, 0x45, 1] : []),
    ...(underline ? [ESC, 0x2d, 1] : []),
    ...(inverse ? [GS, 0x42, 1] : []),
    ...(size === 'small' ? [ESC, 0x4d, 1] : []),
    ...(SIZE_BITS[size] ? [GS, 0x21, SIZE_BITS[size]] : []),
  ];
  // Undoes exactly what `on` switched, so the next run starts plain.
  const off = [
    ...(bold ? [ESC, 0x45, 0] : []),
    ...(underline ? [ESC, 0x2d, 0] : []),
    ...(inverse ? [GS, 0x42, 0] : []),
    ...(size === 'small' ? [ESC, 0x4d, 0] : []),
    ...(SIZE_BITS[size] ? [GS, 0x21, 0] : []),
  ];
  return [...on, ...encodeText(text), ...off];
};

const qrBytes = (text: string): number[] => {
  const data = encodeText(text);
  // Counts the three bytes in front of the data too: 19 bytes of text give 22.
  const length = data.length + 3;
  return [
    ...[GS, 0x28, 0x6b, 4, 0, 0x31, 0x41, 0x32, 0],
    ...[GS, 0x28, 0x6b, 3, 0, 0x31, 0x43, 6],
    ...[GS, 0x28, 0x6b, 3, 0, 0x31, 0x45, 0x31],
    ...[GS, 0x28, 0x6b, low(length), high(length), 0x31, 0x50, 0x30, ...data],
    ...[GS, 0x28, 0x6b, 3, 0, 0x31, 0x51, 0x30],
  ];
};

/** EAN-13, 10 mm high. The printer adds the check digit. */
const barcodeBytes = (digits: string): number[] => [
  ...[GS, 0x68, 80],
  ...[GS, 0x6b, 67, digits.length, ...encodeText(digits)],
];

/**
 * `bits` must hold exactly `bytesPerRow` × `rows` bytes, or the printer takes what follows for
 * part of the picture.
 */
const rasterBytes = ({ bytesPerRow, rows, bits }: Raster): number[] => [
  ...[GS, 0x76, 0x30, 0, low(bytesPerRow), high(bytesPerRow), low(rows), high(rows)],
  ...bits,
];

interface Paper {
  readonly characters: number;
  /** By the name in the picture's tag. A missing picture leaves no gap. */
  readonly pictures?: ReadonlyMap<string, Raster>;
}

export const receiptBytes = (receipt: Receipt, { characters, pictures }: Paper): Uint8Array => {
  const lines = receipt.flatMap((line): number[] => {
    if (!('kind' in line)) {
      return layLine(line, characters).flatMap((runs) => [...runs.flatMap(runBytes), LINE_FEED]);
    }
    const picture = line.kind === 'img' ? pictures?.get(line.content) : undefined;
    // Leaves before the line feed is added, so no blank row appears.
    if (line.kind === 'img' && !picture) return [];
    const drawn = {
      img: () => (picture ? rasterBytes(picture) : []),
      qrcode: () => qrBytes(line.content),
      barcode: () => barcodeBytes(line.content),
    }[line.kind]();
    // Alignment returns to left afterwards, because text rows are already positioned with blanks.
    return [ESC, 0x61, ALIGN_CODES[line.align], ...drawn, LINE_FEED, ESC, 0x61, 0];
  });
  return Uint8Array.from([...START, ...lines, ...END]);
};
