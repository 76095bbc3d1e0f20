/** What both SQLite drivers offer: one open file, used synchronously. */

export type SqlValue = string | number | null;

export interface SqlDatabase {
  /** One or more statements without values. */
  exec(sql: string): void;
  /** One statement; answers how many rows it changed. */
  run(sql: string, values?: readonly SqlValue[]): number;
  /** All rows of one query, each a list of its columns. */
  rows(sql: string, values?: readonly SqlValue[]): SqlValue[][];
  close(): void;
}
