import type { CompanyStore, Row } from '../schema/tables';
import { prefText, store } from './preferenceRows';

/**
 * The back office sends settings per user, but the database holds only the current user's. Those of the
 * others are kept in their preferences, so that switching users works offline.
 */

const KEY = '@settings';

export const keepSettings = (db: CompanyStore, owner: number): void =>
  store(db, owner, KEY, JSON.stringify(db.from('setting_table').all()));

/** Restores the user's settings. New users get theirs from the back office later. */
export const takeSettings = (db: CompanyStore, owner: number): void => {
  const kept = prefText(db, owner, KEY);
  if (!kept) return;
  db.write(() => {
    db.from('setting_table').delete();
    db.upsert('setting_table', JSON.parse(kept) as Row<'setting_table'>[]);
  });
};
