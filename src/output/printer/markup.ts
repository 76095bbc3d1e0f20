/**
 * `PrinterMarkup` is the format of receipts: lines of segments such as "[L]left[R]<b>right</b>". This file
 * parses it into data that can be laid out for any width.
 */

export type PrinterMarkup = string;

const SIZES = ['small', 'normal', 'tall', 'wide', 'big'] as const;
export type Size = (typeof SIZES)[number];
export type Align = 'left' | 'center' | 'right';

interface Style {
  readonly bold: boolean;
  readonly underline: boolean;
  readonly inverse: boolean;
  readonly size: Size;
}

/** Text in one style. */
export interface Run extends Style {
  readonly text: string;
}

export interface Segment {
  readonly align: Align;
  readonly runs: readonly Run[];
}

/** Pictures and codes take a line of their own. */
interface Drawn {
  readonly kind: 'img' | 'qrcode' | 'barcode';
  readonly align: Align;
  readonly content: string;
}

type ReceiptLine = readonly Segment[] | Drawn;
export type Receipt = readonly ReceiptLine[];

const PLAIN: Style = { bold: false, underline: false, inverse: false, size: 'normal' };

/** Characters with a meaning in templates. In values, private-use characters replace them. */
const MEANINGFUL = ['[', '<', '@'] as const;
const FIRST_PRIVATE = 0xe000;
const privateLetter = (place: number): string => String.fromCharCode(FIRST_PRIVATE + place);

/** Escapes a value, so that markup in it is printed literally. */
export const plain = (value: unknown): string =>
  String(value ?? '')
    .replace(/\s*[\r\n]+\s*/g, ' ')
    .replace(/[[<@]/g, (letter) => privateLetter(MEANINGFUL.indexOf(letter as '@')));

const asWritten = (text: string): string =>
  text.replace(/[\uE000-\uE002]/g, (letter) => MEANINGFUL[letter.charCodeAt(0) - FIRST_PRIVATE] ?? '');

const ALIGNMENTS: Readonly<Record<string, Align>> = { L: 'left', C: 'center', R: 'right' };
const TAG = /<(\/?)(b|u|font)\b([^>]*)>/;
const DRAWN = /<(img|qrcode|barcode)\b[^>]*>(.*?)<\/\1>/;

const fontStyle = (attributes: string): Partial<Style> => {
  const size = SIZES.find((name) => new RegExp(`size=["']?${name}\\b`).test(attributes));
  return { ...(size && { size }), ...(attributes.includes('bg-black') && { inverse: true }) };
};

/** Each closing tag ends only its own style, so tags may overlap. */
const runsOf = (text: string): Run[] => {
  const runs: Run[] = [];
  const fonts: Partial<Style>[] = [];
  let bold = false;
  let underline = false;
  const parts = text.split(TAG);
  // Splitting by `TAG` gives a text, then the three groups of a tag, and so on.
  for (let at = 0; at < parts.length; at += 4) {
    const [written = '', closing, tag, attributes = ''] = parts.slice(at, at + 4);
    if (written !== '') {
      runs.push(Object.assign({ ...PLAIN, bold, underline }, ...fonts, { text: asWritten(written) }));
    }
    if (tag === 'b') bold = !closing;
    if (tag === 'u') underline = !closing;
    if (tag === 'font' && closing) fonts.pop();
    else if (tag === 'font') fonts.push(fontStyle(attributes));
  }
  return runs;
};

const lineOf = (line: string): ReceiptLine => {
  const [before = '', ...prefixed] = line.split(/\[([LCR])\]/);
  const drawn = DRAWN.exec(line);
  if (drawn) {
    const kind = drawn[1] as Drawn['kind'];
    return { kind, align: ALIGNMENTS[prefixed[0] ?? ''] ?? 'left', content: asWritten(drawn[2] ?? '') };
  }
  const segments: Segment[] = before === '' ? [] : [{ align: 'left', runs: runsOf(before) }];
  for (let at = 0; at < prefixed.length; at += 2) {
    segments.push({ align: ALIGNMENTS[prefixed[at] ?? ''] ?? 'left', runs: runsOf(prefixed[at + 1] ?? '') });
  }
  return segments;
};

export const parseMarkup = (markup: PrinterMarkup): Receipt =>
  markup.replace(/\n$/, '').split(/\r?\n/).map(lineOf);
