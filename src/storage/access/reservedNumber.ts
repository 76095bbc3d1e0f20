import type { CompanyStore } from '../schema/tables';
import { prefText, store } from './preferenceRows';

/**
 * Returns the number of the record being entered and creates it on first use. It stays reserved until the
 * record is saved, sent or discarded.
 */
export const reservedNumber = (db: CompanyStore, owner: number, key: string, make: () => string): string => {
  const stored = prefText(db, owner, key);
  if (stored) return stored;
  const number = make();
  store(db, owner, key, number);
  return number;
};

/** Releases the number, whoever holds it. */
export const releaseNumber = (db: CompanyStore, pref_key: string, number: string): void => {
  db.from('preference_user').where({ pref_key, pref_name: number }).delete();
};
