import type { PreparedStatement, Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { SqlValue } from '../sqlTypes';

/** The engine's own functions, without the wrappers that convert and check each argument. */
interface Binders {
  sqlite3_bind_null(statement: number, place: number): number;
  sqlite3_bind_double(statement: number, place: number, value: number): number;
  sqlite3_bind_text(statement: number, place: number, from: number, length: number, keep: number): number;
  sqlite3_step(statement: number): number;
  sqlite3_reset(statement: number): number;
}

/** Shorter texts are written faster letter by letter than by the browser's encoder. */
const SHORT = 32;
/** A letter takes up to three bytes. */
const PER_LETTER = 3;
/** The text stays where it is until the statement has run: the engine need not copy it. */
const STAYS = 0;

/**
 * Runs a statement with values that are written straight into the engine's memory, faster than it reads them
 * from a JSON text. Numbers go as decimals, which the columns turn into their own kind. Answers the engine's
 * result code.
 */
export const rowRunner = ({
  wasm,
}: Sqlite3Static): ((statement: PreparedStatement, values: readonly SqlValue[]) => number) => {
  const engine = wasm.exports as Binders;
  const encoder = new TextEncoder();
  let room = 0;
  let start = 0;

  const makeRoom = (values: readonly SqlValue[]): void => {
    let needed = 1;
    for (const value of values) if (typeof value === 'string') needed += value.length * PER_LETTER;
    if (needed <= room) return;
    if (start) wasm.dealloc(start);
    room = needed * 2;
    start = wasm.alloc(room) as number;
  };

  /** Answers how many bytes the text took. */
  const write = (text: string, memory: Uint8Array, at: number): number => {
    if (text.length <= SHORT) {
      let place = 0;
      for (; place < text.length; place += 1) {
        const letter = text.charCodeAt(place);
        if (letter > 127) break;
        memory[at + place] = letter;
      }
      if (place === text.length) return place;
    }
    return encoder.encodeInto(text, memory.subarray(at, at + text.length * PER_LETTER)).written;
  };

  return ({ pointer }, values) => {
    const statement = pointer as number;
    makeRoom(values);
    // Memory that grew has another view.
    const memory = wasm.heap8u() as Uint8Array;
    let at = start;
    for (let index = 0; index < values.length; index += 1) {
      const value = values[index] as SqlValue;
      if (value === null) engine.sqlite3_bind_null(statement, index + 1);
      // Minus zero becomes zero.
      else if (typeof value === 'number') engine.sqlite3_bind_double(statement, index + 1, value + 0);
      else {
        const length = write(value, memory, at);
        engine.sqlite3_bind_text(statement, index + 1, at, length, STAYS);
        at += length;
      }
    }
    const code = engine.sqlite3_step(statement);
    engine.sqlite3_reset(statement);
    return code;
  };
};
