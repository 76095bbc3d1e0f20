import type { CompanyStore, Row } from '../schema/tables';
import { prefText, store } from './preferenceRows';

/**
 * The back office gives each person settings of his own, and the database holds those of whoever works in
 * it. The others' wait under their names, so that nobody gets another's without a connection.
 */

const KEY = '@settings';

export const keepSettings = (db: CompanyStore, owner: number): void =>
  store(db, owner, KEY, JSON.stringify(db.from('setting_table').all()));

/** Puts a person's settings in place of the former one's; somebody who is new here gets his from the office. */
export const takeSettings = (db: CompanyStore, owner: number): void => {
  const kept = prefText(db, owner, KEY);
  if (!kept) return;
  db.write(() => {
    db.from('setting_table').delete();
    db.upsert('setting_table', JSON.parse(kept) as Row<'setting_table'>[]);
  });
};
