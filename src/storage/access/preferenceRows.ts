import { NOT_EXIST } from '@/foundation/constants/flags';
import { among } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Row, Tables } from '../schema/tables';

/**
 * The preference rows of one database, for one person. A key has one row only: who writes it last owns
 * it, and for everybody else it is missing.
 */

export type Preference = Row<'preference_user'>;

const table = 'preference_user';

export const rowsOf = (db: CompanyStore, owner: number): Query<Tables, typeof table> =>
  db.from(table).where({ pref_salesperson: owner });

export const prefRow = (db: CompanyStore, owner: number, key: string): Preference | undefined => {
  const row = db.get(table, key);
  return row?.pref_salesperson === owner ? row : undefined;
};

/** Nothing when the row holds no value, "-1" when there is no row. */
export const prefValue = (db: CompanyStore, owner: number, key: string): string | null => {
  const row = prefRow(db, owner, key);
  return row ? row.pref_name : NOT_EXIST;
};

export const rowsAmong = (db: CompanyStore, owner: number, keys: readonly string[]): Preference[] =>
  rowsOf(db, owner).where(among('pref_key', keys)).all();

/** Every key with its value; "" for keys without a row. */
export const prefValues = (
  db: CompanyStore,
  owner: number,
  keys: readonly string[],
): Record<string, string | null> => {
  const rows = new Map(rowsAmong(db, owner, keys).map((row) => [row.pref_key, row.pref_name]));
  return Object.fromEntries(keys.map((key) => [key, rows.has(key) ? (rows.get(key) ?? null) : '']));
};

export const store = (db: CompanyStore, owner: number, key: string, value: string): void =>
  db.upsert(table, { pref_key: key, pref_name: value, pref_salesperson: owner });
