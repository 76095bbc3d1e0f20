import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import { type Preference, rowsOf, storeRows } from './preferenceRows';

/** Ordered lists in the user's preferences, such as search fields and price sources. */

/** An entry of the list `name`. */
export interface UserPrefObj {
  readonly key: string;
  readonly name: string;
  readonly seq: number;
  readonly active: boolean;
  readonly data: string[];
}

const entryRow = (entry: UserPrefObj) => ({
  pref_key: entry.key,
  pref_name: entry.name,
  pref_seq: entry.seq,
  pref_active: entry.active,
  pref_list: entry.data,
});

/**
 * Stores one or more entries. With `onlyNew`, nothing is stored if the user already has a list of that name.
 */
export const insertUserPreference = (
  entries: UserPrefObj | readonly UserPrefObj[],
  onlyNew = false,
): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    const owner = activeSalesperson();
    const list = 'key' in entries ? [entries] : entries;
    const isKnown =
      onlyNew &&
      rowsOf(db, owner)
        .where({ pref_name: list[0]?.name ?? '' })
        .exists();
    if (isKnown) return YES;
    const areStored = storeRows(db, owner, list.map(entryRow));
    return areStored || !('key' in entries) ? YES : NO;
  }, NO);

/** The active entries of one list or of all, in order. */
export const getCurrentUserPreference = (name?: string): Promise<Preference[]> =>
  withCompanyDB((db) => {
    const active = rowsOf(db, activeSalesperson()).where({ pref_active: true }).sort('pref_seq');
    return (name === undefined ? active : active.where({ pref_name: name })).all();
  }, []);

/** Replaces the user's list of that name. If an entry is invalid, the old list stays. */
export const replaceUserPreference = (name: string, entries: readonly UserPrefObj[]): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    const owner = activeSalesperson();
    db.write(() => {
      rowsOf(db, owner).where({ pref_name: name }).delete();
      if (!storeRows(db, owner, entries.map(entryRow))) throw new Error(`An entry of ${name} is invalid`);
    });
    return YES;
  }, NO);
