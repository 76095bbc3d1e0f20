/*
 * Checks how stored text turns into preference values and back, in a company database set up
 * before each test. The first test plants raw text and reads it through `readPreference`; the
 * second writes through `storePreference` and inspects the raw text.
 */
import { beforeEach, expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { companyDB } from '../files/companyDB';
import { openEmptyCompany } from '../files/testCompanyFile';
import { PREFERENCES, type PreferenceName } from './preferenceTable';
import { readPreference, storePreference } from './userPreferences';

beforeEach(openEmptyCompany);

/**
 * Bypasses `storePreference`, so that the text reaches the store exactly as given. Database rows
 * go to salesperson 7, whom the default owner of `readPreference` must match.
 */
const putStored = (name: PreferenceName, text: string): void => {
  const { key, store } = PREFERENCES[name];
  if (store === 'device') deviceStore.set(key, text);
  else companyDB().upsert('preference_user', { pref_key: key, pref_name: text, pref_salesperson: 7 });
};

// 'true' reads as false for `lastRemark`, where only YES counts, but as true for `deepSearch`,
// where anything except NOT_EXIST does.
it.each<[PreferenceName, string | undefined, unknown]>([
  ['lastRemark', undefined, false],
  ['lastRemark', 'true', false],
  ['deepSearch', 'true', true],
  ['deepSearch', '-1', false],
  ['sharesLocation', undefined, undefined],
  ['sharesLocation', '0', false],
  ['warehouse', '-1', undefined],
  ['warehouse', '', undefined],
  ['searchSort', '-1', 'sortbydef'],
  ['printerDpi', '203', 203],
  ['printerDpi', 'NaN', undefined],
])('reads %s stored as %j', (name, stored, value) => {
  if (stored !== undefined) putStored(name, stored);
  expect(readPreference(name)).toBe(value);
});

it('stores values in the format of earlier versions, per user', () => {
  storePreference('searchesOnline', false);
  storePreference('secureLogin', false);
  storePreference('warehouse', 'HQ');
  storePreference('paperLetters', 48);
  // Switching the salesperson hides the warehouse just stored, while the rows of 7 stay for the
  // check below.
  deviceStore.set('salesperson_id', '8');
  expect(readPreference('warehouse')).toBeUndefined();
  const rows = companyDB()
    .from('preference_user')
    .where({ pref_salesperson: 7 })
    .pick('pref_key', 'pref_name');
  expect(Object.fromEntries(rows.map((row) => [row.pref_key, row.pref_name]))).toEqual({
    isOnlineSearch: '0',
    secureAuthForVtv2: '-1',
    default_warehouse: 'HQ',
  });
  expect(deviceStore.get('PRINTERSPACING')).toBe('48');
});
