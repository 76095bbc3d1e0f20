import type { CompanyStore, TableName } from '../schema/tables';
import { prefText, store } from './preferenceRows';

const isUsed = (db: CompanyStore, number: string, table?: TableName): boolean =>
  db.from('outbox').where({ record_id: number }).exists() ||
  (table !== undefined && db.get(table, number) !== undefined);

/**
 * Returns the number of the record being entered and creates it on first use. It stays reserved until the
 * record is saved, sent or discarded. `table` is where the records are stored.
 */
export const reservedNumber = (
  db: CompanyStore,
  owner: number,
  key: string,
  make: () => string,
  table?: TableName,
): string => {
  const stored = prefText(db, owner, key);
  if (stored) return stored;
  let number = make();
  // If the clock was set back, an earlier record may have been numbered at the same time.
  while (isUsed(db, number, table)) number = make();
  store(db, owner, key, number);
  return number;
};

/** Releases the number, whoever holds it. */
export const releaseNumber = (db: CompanyStore, pref_key: string, number: string): void => {
  db.from('preference_user').where({ pref_key, pref_name: number }).delete();
};
