import type { CompanyStore } from '../schema/tables';
import { prefText, store } from './preferenceRows';

/** The number of what somebody is entering. It is his until the record is saved, sent or given up. */
export const numberInHand = (db: CompanyStore, owner: number, key: string, make: () => string): string => {
  const stored = prefText(db, owner, key);
  if (stored) return stored;
  const number = make();
  store(db, owner, key, number);
  return number;
};

/** Whoever has it: what he enters next gets another one. */
export const letGoOfNumber = (db: CompanyStore, pref_key: string, number: string): void => {
  db.from('preference_user').where({ pref_key, pref_name: number }).delete();
};
