import type { SqlValue } from './sqlTypes';

/** The values of many rows in one piece: quickly bound, and quickly handed from a worker to the page. */
export interface Cells {
  /** In a row. */
  readonly columns: number;
  /** Of each value, row by row. */
  readonly kinds: Uint8Array;
  /** Numbers as they are; of a text how many bytes it takes. */
  readonly numbers: Float64Array;
  /** UTF-8, one text behind the other. */
  readonly texts: Uint8Array;
}

const EMPTY = 0;
export const NUMBER = 1;
export const TEXT = 2;

/** Shorter texts are written faster letter by letter than by the browser's encoder. */
const SHORT = 32;
/** A letter takes up to three bytes. */
const PER_LETTER = 3;

/** Made when needed: phones load this file, too, and not all have one. */
let encoder: TextEncoder | undefined;

/** Answers how many bytes the text took. */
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

/** Room to write in, used again and again. */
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
        // Minus zero becomes zero.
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

/** The values of one column. */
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
