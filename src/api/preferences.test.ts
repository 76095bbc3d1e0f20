/*
 * Tests the preference functions against a real company store. Each test gets a company of its
 * own, and `logIn` switches the user within it, which shows what belongs to one user and what is
 * shared. Values are checked through both the asynchronous and the synchronous functions, since
 * these must agree.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import {
  deleteUserPreferenceByName,
  getCurrentUserPreference,
  getPref,
  getPrefByMultiKeys,
  insertUserPreference,
  removePrefKey,
  storePref,
  storePrefByArray,
  storePrefByArrayIfNotExists,
  v3db_getPref,
  v3db_getPrefOrInsert,
  v3db_insertPref,
} from './preferences';

/**
 * Never reset, so each test sees a new company name (prefs1, prefs2 and so on) and no rows of an
 * earlier test.
 */
let companies = 0;

/**
 * The device's id is set first, because `storePref` stores for the salesperson who is active when
 * it runs.
 */
const logIn = async (salesperson: number) => {
  deviceStore.set('salesperson_id', String(salesperson));
  await storePref('salesperson_id', String(salesperson));
};

describe('preferences', () => {
  beforeEach(async () => {
    companies += 1;
    deviceStore.clear();
    deviceStore.set('api', `prefs${companies}`);
  });

  it('belong to one user with both ways of reading', async () => {
    // No database is open yet, so the read gives ''. That is neither null nor "-1", so
    // `v3db_getPrefOrInsert` returns it instead of the default.
    expect(v3db_getPref('K')).toBe('');
    expect(v3db_getPrefOrInsert('K', 'default')).toBe('');
    await logIn(7);
    await storePref('K', 'of 7');
    expect(v3db_getPref('K')).toBe('of 7');
    await logIn(8);
    // User 8 has no row of their own and gets "-1", although 7 has a value; that one is reachable
    // only by naming 7.
    expect([await getPref('K'), v3db_getPref('K')]).toEqual(['-1', '-1']);
    expect(v3db_getPref('K', 7)).toBe('of 7');
    await storePrefByArrayIfNotExists([{ key: 'K', value: 'of 8' }]);
    expect(await getPref('K')).toBe('of 8');
    v3db_insertPref('K', 'again of 8');
    // For a missing key, reading several keys gives '', whereas `getPref` gives "-1".
    expect(await getPrefByMultiKeys(['K', 'L'], true)).toEqual({ K: 'again of 8', L: '' });
    await logIn(7);
    expect(await getPref('K')).toBe('of 7');
    // 'L' has no row, which mustn't disturb the removal of 'K'. The value of user 8 has to survive
    // it.
    await removePrefKey(['K', 'L']);
    expect(await getPref('K')).toBe('-1');
    await logIn(8);
    expect(await getPref('K')).toBe('again of 8');
  });

  it('are stored once if they are shared by all users', async () => {
    await logIn(7);
    await logIn(8);
    // The second login replaces the row of the first, so a single row with '8' is left.
    expect(
      companyDB().from('preference_user').where({ pref_key: 'salesperson_id' }).pick('pref_name'),
    ).toEqual([{ pref_name: '8' }]);
  });

  it('keep the order of each user', async () => {
    const order = (...keys: string[]) =>
      keys.map((key, seq) => ({ key, name: 'fields', seq, active: true, data: [] }));
    const arranged = async () => (await getCurrentUserPreference('fields')).map((row) => row.pref_key);
    await logIn(7);
    await insertUserPreference(order('price', 'quantity', 'remark'));
    await logIn(8);
    // `onlyNew` is set, yet the list is stored: the condition looks at user 8 only, not at the
    // list of user 7.
    await insertUserPreference(order('quantity', 'price'), true, true);
    expect(await arranged()).toEqual(['quantity', 'price']);
    await deleteUserPreferenceByName('fields');
    await logIn(7);
    expect(await arranged()).toEqual(['price', 'quantity', 'remark']);
  });

  it('are replaced only on the given condition', async () => {
    // The number 0 is compared numerically: '' and '0' both convert to 0 and are replaced, while
    // '3.14' and 'x' (NaN) stay. The later entry for k3 matches the text 'x' exactly and stores
    // 'newer'. The blank value is skipped, so its key reads as ''.
    const stored = ['', '0', '3.14', 'x'];
    await storePrefByArray(stored.map((value, index) => ({ key: `k${index}`, value })));
    await storePrefByArrayIfNotExists([
      ...stored.map((_, index) => ({ key: `k${index}`, value: 'new', condition: 0 })),
      { key: 'blank', value: '  ' },
      { key: 'k3', value: 'newer', condition: 'x' },
    ]);
    expect(await getPrefByMultiKeys(['k0', 'k1', 'k2', 'k3', 'blank'], true)).toEqual({
      k0: 'new',
      k1: 'new',
      k2: '3.14',
      k3: 'newer',
      blank: '',
    });
  });

  it('parse only valid JSON', async () => {
    await logIn(7);
    // The text '-1' yields the number -1, whereas '1', '0' and invalid text yield the string "-1".
    const cases = [
      ['{"a":1}', { a: 1 }],
      ['-1', -1],
      ['1', '-1'],
      ['0', '-1'],
      ['not json', '-1'],
    ];
    for (const [text, value] of cases) {
      v3db_insertPref('J', String(text));
      // Salesperson 0 stands for the current user.
      expect(v3db_getPref('J', 0, true)).toEqual(value);
    }
  });

  it('store lists once by default and replace them as a whole', async () => {
    const entry = (key: string, seq: number) => ({
      key,
      name: 'prices',
      seq,
      active: key !== 'off',
      data: ['x'],
    });
    const list = [entry('b', 2), entry('a', 1), entry('off', 3)];
    const keys = async () => (await getCurrentUserPreference('prices')).map((row) => row.pref_key);
    expect(await insertUserPreference(list, true, true)).toBe('1');
    // The result is '1' even though 'late' isn't stored, so it doesn't tell whether anything was
    // written.
    expect(await insertUserPreference([entry('late', 0)], true, true)).toBe('1');
    // Sorted by `seq` and not by position in the list: a has 1, b has 2. The inactive entry is
    // left out.
    expect(await keys()).toEqual(['a', 'b']);
    // Storing a plain value under the same key must leave the row's list intact.
    await storePref('a', 'prices');
    expect(await withCompanyDB((db) => db.get('preference_user', 'a')?.pref_list, undefined)).toEqual(['x']);
    await deleteUserPreferenceByName('prices');
    await insertUserPreference([entry('a', 5), entry('b', 4)], true);
    // Storing b alone doesn't remove a; b comes first because its `seq` is 4 and that of a is 5.
    await insertUserPreference([entry('b', 4)], true);
    expect(await keys()).toEqual(['b', 'a']);
  });
});
