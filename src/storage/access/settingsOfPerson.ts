import { among, not } from '../engine/conditions';
import { currentUserOf } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { prefText, store } from './preferenceRows';

/**
 * The back office sends settings per user, but the database holds only the current user's. Those of everyone
 * are kept in their preferences, so that switching users works offline.
 */

export type Setting = Row<'setting_table'>;

const KEY = '@settings';

const keptSettings = (db: CompanyStore, owner: number): readonly Setting[] =>
  JSON.parse(prefText(db, owner, KEY) ?? '[]');

export const settingsOf = (db: CompanyStore, owner: number): readonly Setting[] =>
  currentUserOf(db) === owner ? db.from('setting_table').all() : keptSettings(db, owner);

const apply = (db: CompanyStore, settings: readonly Setting[]): void => {
  const modules = settings.map(({ module }) => module);
  db.from('setting_table')
    .where(not(among('module', modules)))
    .delete();
  db.upsert('setting_table', settings);
};

/** Replaces the user's settings. They may arrive when somebody else is already logged in. */
export const replaceSettings = (db: CompanyStore, owner: number, settings: readonly Setting[]): void =>
  db.write(() => {
    store(db, owner, KEY, JSON.stringify(settings));
    if (currentUserOf(db) === owner) apply(db, settings);
  });

/** Changes these settings of the user and keeps the others. */
export const changeSettings = (db: CompanyStore, owner: number, changed: readonly Setting[]): void => {
  const settings = [...settingsOf(db, owner), ...changed];
  replaceSettings(db, owner, [...new Map(settings.map((setting) => [setting.module, setting])).values()]);
};

/** Restores the user's settings. New users get theirs from the back office later. */
export const takeSettings = (db: CompanyStore, owner: number): void => {
  const kept = keptSettings(db, owner);
  if (kept.length > 0) db.write(() => apply(db, kept));
};
