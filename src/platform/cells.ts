import type { SqlValue } from './sqlTypes';

/** The values of many rows in typed arrays, which are fast to bind and to transfer from a worker. */
export interface Cells {
  /** Number of values per row. */
  readonly columns: number;
  /** The kind of each value, row by row. */
  readonly kinds: Uint8Array;
  /** Numeric values, and the byte lengths of texts. */
  readonly numbers: Float64Array;
  /** All texts as UTF-8, without separators. */
  readonly texts: Uint8Array;
}

const EMPTY = 0;
export const NUMBER = 1;
export const TEXT = 2;

/** For shorter texts, copying each character is faster than the browser's encoder. */
const SHORT = 32;
/** Maximum UTF-8 bytes per UTF-16 unit. */
const PER_LETTER = 3;

/** Created on first use, since phones also load this file and may lack `TextEncoder`. */
let encoder: TextEncoder | undefined;

/** Returns the number of bytes written. */
const write = (text: string, into: Uint8Array, at: number): number => {
  if (text.length <= SHORT) {
    let place = 0;
    for (; place < text.length; place += 1) {
      const letter = text.charCodeAt(place);
      if (letter > 127) break;
      into[at + place] = letter;
    }
    if (place === text.length) return place;
  }
  encoder ??= new TextEncoder();
  return encoder.encodeInto(text, into.subarray(at)).written;
};

/** A reused buffer. */
let letters = new Uint8Array(0);

export const toCells = (rows: readonly (readonly SqlValue[])[]): Cells => {
  const columns = rows[0]?.length ?? 0;
  const kinds = new Uint8Array(rows.length * columns);
  const numbers = new Float64Array(rows.length * columns);
  let room = 0;
  for (const row of rows) for (const value of row) if (typeof value === 'string') room += value.length;
  if (letters.length < room * PER_LETTER) letters = new Uint8Array(room * PER_LETTER);
  let cell = 0;
  let end = 0;
  for (const row of rows) {
    for (let column = 0; column < columns; column += 1, cell += 1) {
      const value = row[column] as SqlValue;
      if (value === null) continue;
      if (typeof value === 'number') {
        kinds[cell] = NUMBER;
        // Turns -0 into 0.
        numbers[cell] = value + 0;
      } else {
        const length = write(value, letters, end);
        kinds[cell] = TEXT;
        numbers[cell] = length;
        end += length;
      }
    }
  }
  return { columns, kinds, numbers, texts: letters.slice(0, end) };
};

export const columnOf = ({ columns, kinds, numbers, texts }: Cells, column: number): SqlValue[] => {
  const decoder = new TextDecoder();
  const values: SqlValue[] = [];
  let end = 0;
  kinds.forEach((kind, cell) => {
    const start = end;
    const value = numbers[cell] as number;
    if (kind === TEXT) end += value;
    if (cell % columns !== column) return;
    if (kind === EMPTY) values.push(null);
    else values.push(kind === TEXT ? decoder.decode(texts.subarray(start, end)) : value);
  });
  return values;
};
