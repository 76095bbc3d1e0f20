import { expect, test } from 'vitest';
import { OK } from './values';

test('only non-empty texts, lists and objects count as set', () => {
  const unset = [5, true, {}, [], '', '0', '-1', 'undefined', null, undefined, new Date()];
  expect(unset.filter((value) => OK(value))).toEqual([]);
  expect(['a', [0], { a: 0 }].filter((value) => OK(value))).toHaveLength(3);
  expect([OK({ a: 0 }, 'a'), OK({ a: 1 }, 'a'), OK({ a: 1 }, 'toString')]).toEqual([false, true, false]);
});
