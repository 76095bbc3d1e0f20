import type { PreparedStatement, Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { type Cells, NUMBER, TEXT } from '../cells';

/** SQLite's exported functions, without the wrappers that convert and check each argument. */
interface Binders {
  sqlite3_bind_null(statement: number, place: number): number;
  sqlite3_bind_double(statement: number, place: number, value: number): number;
  sqlite3_bind_text(statement: number, place: number, from: number, length: number, keep: number): number;
  sqlite3_step(statement: number): number;
  sqlite3_reset(statement: number): number;
}

/** SQLITE_STATIC: the text stays in place until the statement has run, so SQLite need not copy it. */
const STAYS = 0;

/**
 * Runs a statement once per row, faster than passing the rows as JSON. Numbers are bound as doubles, which
 * SQLite converts to the column's type. Stops at the first error and returns its result code.
 */
export const rowRunner = ({
  wasm,
  capi,
}: Sqlite3Static): ((statement: PreparedStatement, cells: Cells) => number) => {
  const engine = wasm.exports as Binders;
  let room = 0;
  let start = 0;

  const put = (texts: Uint8Array): void => {
    if (texts.length >= room) {
      if (start) wasm.dealloc(start);
      room = texts.length * 2 + 1;
      start = wasm.alloc(room) as number;
    }
    (wasm.heap8u() as Uint8Array).set(texts, start);
  };

  return ({ pointer }, { columns, kinds, numbers, texts }) => {
    const statement = pointer as number;
    put(texts);
    let text = start;
    for (let cell = 0; cell < kinds.length; ) {
      for (let place = 1; place <= columns; place += 1, cell += 1) {
        const kind = kinds[cell];
        const value = numbers[cell] as number;
        if (kind === TEXT) {
          engine.sqlite3_bind_text(statement, place, text, value, STAYS);
          text += value;
        } else if (kind === NUMBER) engine.sqlite3_bind_double(statement, place, value);
        else engine.sqlite3_bind_null(statement, place);
      }
      const code = engine.sqlite3_step(statement);
      engine.sqlite3_reset(statement);
      if (code !== capi.SQLITE_DONE) return code;
    }
    return capi.SQLITE_DONE;
  };
};
