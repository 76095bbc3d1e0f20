import { expect, test } from 'vitest';
import { exists, isJSONparsable, OK } from './values';

test('only non-empty texts, lists and objects count as set', () => {
  const unset = [5, true, {}, [], '', '0', '-1', 'undefined', null, undefined, new Date()];
  expect(unset.filter((value) => OK(value))).toEqual([]);
  expect(['a', [0], { a: 0 }].filter((value) => OK(value))).toHaveLength(3);
  expect([OK({ a: 0 }, 'a'), OK({ a: 1 }, 'a'), OK({ a: 1 }, 'toString')]).toEqual([false, true, false]);
});

test('a missing field returns the empty value of its type', () => {
  expect(exists({ a: 0 }, 'a')).toBe('');
  expect(exists({ a: 0 }, 'a', 'int')).toBe(0);
  expect(exists({ a: 7 }, 'a')).toBe(7);
  expect(exists(null, 'a')).toBe('');
});

test('numbers and broken texts are not JSON', () => {
  expect(['12', '-1', '0', ' ', '{"a"', 12].map((text) => isJSONparsable(text))).toEqual(
    Array(6).fill(false),
  );
  expect(isJSONparsable('[1]')).toEqual([1]);
});
