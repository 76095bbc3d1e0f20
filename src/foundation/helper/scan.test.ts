import { expect, it } from 'vitest';
import { type Burst, endsScan, isScan, withKey } from './scan';

const CODE = 13;

const burst = (gap: number, keys = CODE): { keys: Burst | undefined; end: number } => {
  let typed: Burst | undefined;
  for (let key = 0; key < keys; key += 1) typed = withKey(typed, key * gap, `${key}`);
  return { keys: typed, end: keys * gap };
};

it.each([
  ['a scanner', 5, CODE, true],
  ['a slow scanner', 49, CODE, true],
  ['a short code', 5, 7, false],
  ['a user', 50, CODE, false],
])('recognises %s by its speed', (_who, gap, length, expected) => {
  const { keys, end } = burst(gap, length);
  expect(isScan(keys)).toBe(expected);
  expect(endsScan(keys, end)).toBe(expected);
  expect(endsScan(keys, end + 50)).toBe(false);
});

it('remembers the text from before the scan', () => {
  const typed = withKey(undefined, 0, '');
  const scanned = withKey(withKey(typed, 400, '5'), 405, '59');
  expect(scanned).toEqual({ keys: 2, lastAt: 405, before: '5' });
});
