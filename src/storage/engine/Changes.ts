import type { Key } from './Store';

/** The rows of a table that a write changed, by key. */
export interface Touched {
  /** The highest `_row` before the write: later rows are new. */
  readonly last: number;
  readonly written: Set<Key>;
  readonly deleted: Set<Key>;
}

/** What a write has changed so far. Rows are noted only for tables with listeners. */
export class Changes {
  readonly tables = new Set<string>();
  readonly rows = new Map<string, Touched>();

  add(later: Changes): void {
    for (const table of later.tables) this.tables.add(table);
    for (const [table, touched] of later.rows) {
      const known = this.rows.get(table);
      if (!known) this.rows.set(table, touched);
      else
        for (const how of ['written', 'deleted'] as const)
          for (const key of touched[how]) known[how].add(key);
    }
  }
}
