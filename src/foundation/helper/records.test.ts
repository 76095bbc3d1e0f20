import { expect, test } from 'vitest';
import {
  deep_search_key,
  findBiggerObject,
  groupBy,
  isChildrenEmpty,
  plainCopy,
  removeEmptyArrProp,
  replaceObjectKeys,
  unqArr,
} from './records';
import { isObjEmpty } from './values';

test('records', () => {
  const date = new Date('2024-03-05T01:07:03Z');
  expect(plainCopy([{ date, none: undefined, bad: Number.NaN }])).toEqual([
    { date: '2024-03-05T01:07:03.000Z', bad: null },
  ]);
  expect(plainCopy({ a: [1] }, true)).toEqual({ a: [1] });
  expect(groupBy(['ant', 'bee', 'ape'], (word) => word.charAt(0))).toEqual({ a: ['ant', 'ape'], b: ['bee'] });
  expect(
    unqArr(
      [
        { a: 1, b: 1 },
        { a: 1, b: 2 },
        { a: 2, b: 3 },
      ],
      'a',
    ).map(({ b }) => b),
  ).toEqual([1, 3]);
  expect(deep_search_key({ a: null, b: { c: 1 }, d: { e: { f: 2 } } }, 'f')).toEqual({ f: 2 });
  expect(deep_search_key({}, 'f')).toEqual({});
  expect(isChildrenEmpty({ a: 'x', b: { c: 'y', d: '' }, e: 5, f: 'z' })).toEqual(['a', 'b', 'f', 'c']);
  expect(removeEmptyArrProp({ a: 'x', b: 1, c: [], d: [0], e: date, f: '' })).toEqual({ a: 'x', d: [0] });
  expect(Object.entries(replaceObjectKeys({ a: 1, b: 2 }, { a: 'c' }))).toEqual([
    ['c', 1],
    ['b', 2],
  ]);
  expect([findBiggerObject({ a: '' }, {}), findBiggerObject({ a: 'x' }, { a: 'xy' })]).toEqual([-1, 1]);
  expect([isObjEmpty(5), isObjEmpty([]), isObjEmpty('a')]).toEqual([true, true, false]);
});
