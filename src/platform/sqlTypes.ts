import type { Cells } from './cells';

/** Synchronous interface of both SQLite drivers. */

/**
 * `scarce`: there is room for a few more changes. `full`: the latest are lost if the app closes. `closed`: they
 * may be lost, because the browser has closed the database.
 */
export type SaveTrouble = 'scarce' | 'full' | 'closed' | null;

export type SqlValue = string | number | null;

export interface SqlDatabase {
  /** Runs one or more statements without parameters. */
  exec(sql: string): void;
  /** Returns the number of changed rows. */
  run(sql: string, values?: readonly SqlValue[]): number;
  /** Runs a statement for each row. Missing where passing all rows as JSON is faster. */
  runEach?(sql: string, rows: Cells): void;
  rows(sql: string, values?: readonly SqlValue[]): SqlValue[][];
  close(): void;
}
