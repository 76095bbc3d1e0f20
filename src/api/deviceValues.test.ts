/*
 * Checks that the stored device values treat a missing key and an empty value alike.
 */
import { expect, test } from 'vitest';
import { getAllAsyncKeysAndValues, getAsyncValue, setAsyncKey } from '@/foundation/helper/deviceValues';
import { storeKeyIfAbsent } from './deviceValues';

test('missing and empty values return "-1" and are the only ones set by storeKeyIfAbsent', async () => {
  setAsyncKey('empty', '');
  expect(await getAsyncValue('never written')).toBe('-1');
  expect(await getAsyncValue('empty')).toBe('-1');

  expect(await storeKeyIfAbsent('empty', 80)).toBe(80);
  // The second call returns the stored text "80", not the new number 58.
  expect(await storeKeyIfAbsent('empty', 58)).toBe('80');
  // Reading "never written" has not created a key.
  expect(await getAllAsyncKeysAndValues()).toEqual([['empty', '80']]);
});
