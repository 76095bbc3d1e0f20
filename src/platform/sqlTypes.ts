import type { Cells } from './cells';

/** What both SQLite drivers offer: one open file, used synchronously. */

export type SqlValue = string | number | null;

export interface SqlDatabase {
  /** One or more statements without values. */
  exec(sql: string): void;
  /** One statement; answers how many rows it changed. */
  run(sql: string, values?: readonly SqlValue[]): number;
  /** One statement for each of many rows, where that is quicker than to hand them over as one JSON text. */
  runEach?(sql: string, rows: Cells): void;
  /** All rows of one query, each a list of its columns. */
  rows(sql: string, values?: readonly SqlValue[]): SqlValue[][];
  close(): void;
}
