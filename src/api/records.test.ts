import { expect, test } from 'vitest';
import {
  deep_search_key,
  exists,
  findBiggerObject,
  isChildrenEmpty,
  isJSONparsable,
  removeEmptyArrProp,
  replaceObjectKeys,
} from './records';

test('records', () => {
  const date = new Date('2024-03-05T01:07:03Z');
  expect(deep_search_key({ a: null, b: { c: 1 }, d: { e: { f: 2 } } }, 'f')).toEqual({ f: 2 });
  expect(deep_search_key({}, 'f')).toEqual({});
  expect(isChildrenEmpty({ a: 'x', b: { c: 'y', d: '' }, e: 5, f: 'z' })).toEqual(['a', 'b', 'f', 'c']);
  expect(removeEmptyArrProp({ a: 'x', b: 1, c: [], d: [0], e: date, f: '' })).toEqual({ a: 'x', d: [0] });
  expect(Object.entries(replaceObjectKeys({ a: 1, b: 2 }, { a: 'c' }))).toEqual([
    ['c', 1],
    ['b', 2],
  ]);
  expect([findBiggerObject({ a: '' }, {}), findBiggerObject({ a: 'x' }, { a: 'xy' })]).toEqual([-1, 1]);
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
