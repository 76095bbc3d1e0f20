import { letterWidth } from './letters';

/** Plain text for paper with a fixed number of letters per line. */

type TextAlign = 'left' | 'center' | 'right' | 'space';

export interface TextEntry {
  /** A list of two or three columns if `align` is "space". */
  readonly str: string | readonly string[];
  readonly align: TextAlign;
}

/** Chinese characters take two columns. */
const widthOf = (text: string): number => [...text].reduce((sum, letter) => sum + letterWidth(letter), 0);

const blanks = (count: number): string => ' '.repeat(Math.max(0, count));

const spread = (columns: readonly string[], spacing: number): string => {
  const used = columns.reduce((sum, text) => sum + widthOf(text), 0);
  return columns.join(blanks(Math.ceil((spacing - used) / (columns.length - 1))));
};

const aligned = (text: string, align: TextAlign, spacing: number): string => {
  const free = spacing - widthOf(text);
  if (align === 'left') return text;
  if (align === 'right') return blanks(free) + text;
  const half = blanks(Math.floor(free / 2));
  return half + text + half;
};

const rendered = ({ str, align }: TextEntry, spacing: number): string => {
  if (typeof str !== 'string') return `${spread(str, spacing)}\n`;
  if (str === '') return '';
  const lines = align === 'left' ? [str] : str.split('\n').map((line) => aligned(line, align, spacing));
  return `${lines.join('\n')}\n`;
};

export const renderText = (entries: readonly TextEntry[], spacing: number): string =>
  entries.map((entry) => rendered(entry, spacing)).join('');

export const line = (str: unknown, align: TextAlign = 'left'): TextEntry => ({
  str: String(str ?? ''),
  align,
});

/** One line for each part between "@n". */
export const pieces = (text: unknown, align: TextAlign = 'left'): TextEntry[] =>
  String(text ?? '')
    .split('@n')
    .map((piece) => line(piece, align));

export const columns = (...texts: unknown[]): TextEntry => ({
  str: texts.map((text) => String(text ?? '')),
  align: 'space',
});

/** Prints as two empty lines. */
export const BLANK = line('\n');
