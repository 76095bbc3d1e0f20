/*
 * Translates between typed preferences and the text they are stored as, in the device store or in
 * the owner's rows of the company database. `PREFERENCES` gives the kind, place and default for
 * each name, and both reading and writing follow it.
 */
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';
import { companyDBIfOpen } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import { prefRow, store } from './preferenceRows';
import { PREFERENCES, type PreferenceName, type PreferenceRow } from './preferenceTable';

interface Kinds {
  readonly flag: boolean;
  readonly mark: boolean;
  readonly number: number;
  readonly text: string;
}

type Row<Name extends PreferenceName> = (typeof PREFERENCES)[Name];
type Stored<Name extends PreferenceName> = Kinds[Row<Name>['kind']];
export type PreferenceValue<Name extends PreferenceName> =
  Row<Name> extends { readonly default: unknown } ? Stored<Name> : Stored<Name> | undefined;

/**
 * Names of other kinds map to `never`, which vanishes from the union.
 */
export type SwitchName = {
  [Name in PreferenceName]: Row<Name>['kind'] extends 'flag' | 'mark' ? Name : never;
}[PreferenceName];

const parsed = (kind: PreferenceRow['kind'], stored: string): boolean | number | string | undefined => {
  if (kind === 'flag') return stored === YES;
  if (kind === 'mark') return stored !== NOT_EXIST;
  if (stored === NOT_EXIST) return undefined;
  // parseInt gives NaN for text without a leading number, and `||` turns that and 0 into
  // `undefined`, so the default applies to both.
  return kind === 'text' ? stored : Number.parseInt(stored, 10) || undefined;
};

/** Returns the default, if there is one, while nothing is stored or no database is open. */
export const readPreference = <Name extends PreferenceName>(
  name: Name,
  db = companyDBIfOpen(),
  owner = activeSalesperson(),
): PreferenceValue<Name> => {
  const row: PreferenceRow = PREFERENCES[name];
  const stored =
    row.store === 'device' ? deviceStore.get(row.key) : db && prefRow(db, owner, row.key)?.pref_name;
  const value = stored ? parsed(row.kind, stored) : undefined;
  // `??` keeps a stored false, which `||` would replace with the default.
  return (value ?? row.default) as PreferenceValue<Name>;
};

/** `undefined` restores the default. Does nothing while no database is open. */
export const storePreference = <Name extends PreferenceName>(
  name: Name,
  value: Stored<Name> | undefined,
  db = companyDBIfOpen(),
  owner = activeSalesperson(),
): void => {
  // A false is written as `off` where the row has one, such as '0' for `searchesOnline`. A `mark`
  // must keep NOT_EXIST, since any other text reads back as true.
  const { key, store: place, off = NOT_EXIST }: PreferenceRow = PREFERENCES[name];
  const text = typeof value === 'boolean' ? (value ? YES : off) : String(value ?? NOT_EXIST);
  if (place === 'device') deviceStore.set(key, text);
  else if (db) store(db, owner, key, text);
};
