import { afterEach, expect, test } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { naturalSort } from './naturalSort';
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
import { findAnyway, findUsingCreditnoteMethod, ifKeywordFoundInField, predicate_product } from './search';
import { baseSortOrOrderBy, categorySortOrOrderBy } from './sort';
import { exists, isJSONparsable, isObjEmpty, OK } from './values';

afterEach(() => {
  flags.app_category_force_sort = undefined;
});

test('only texts, lists and records with something in them are set', () => {
  const unset = [5, true, {}, [], '', '0', '-1', 'undefined', null, undefined, new Date()];
  expect(unset.filter((value) => OK(value))).toEqual([]);
  expect(['a', [0], { a: 0 }].filter((value) => OK(value))).toHaveLength(3);
  expect([OK({ a: 0 }, 'a'), OK({ a: 1 }, 'a'), OK({ a: 1 }, 'toString')]).toEqual([false, true, false]);
});

test('a field without a value reads as none of its type', () => {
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

test('a word search ignores letter case, blanks and punctuation and needs every word', () => {
  const rows = [
    { product_code: 'A-1 (x)', product_name: 'Red Pipe 2"' },
    { product_code: 'B1', product_name: null },
  ];
  const found = (...words: string[]) =>
    findUsingCreditnoteMethod(['product_code', 'product_name'], rows, words);
  expect(found('PIPE', 'red')).toEqual([rows[0]]);
  expect(found('a1(')).toEqual([rows[0]]);
  expect(found('pipe', 'a1')).toEqual([]);
  expect(found('')).toEqual(rows);
  expect(found()).toEqual([]);
  expect(ifKeywordFoundInField([], rows[0] ?? {}, ['a1x'])).toBe(true);
  expect(ifKeywordFoundInField([], rows[0] ?? {}, [])).toBe(false);
  expect(ifKeywordFoundInField(['product_name'], rows[0] ?? {}, ['b1'])).toBe(false);
  expect(findAnyway('{"brand":"Ox"}', ['brand ox'])).toBe(true);
  expect(findAnyway(null, ['x'])).toBe(false);
});

test('the words of a product query travel as parameters', () => {
  expect(predicate_product(null, ['a', '2”'])).toEqual({
    predicate: '(product_name CONTAINS[c] $0 AND product_name CONTAINS[c] $1)',
    args: ['a', '2"'],
  });
  const fields = { pref_name: 'PSC', pref_list: ['product_name', 'product_code'] };
  expect(predicate_product(fields, ['a', 'b'])).toEqual({
    predicate:
      '(product_name CONTAINS[c] $0 AND product_name CONTAINS[c] $1) OR (product_code CONTAINS[c] $2 AND product_code CONTAINS[c] $3)',
    args: ['a', 'b', 'a', 'b'],
  });
  expect(predicate_product({ ...fields, pref_name: 'other' }, ['a'])).toEqual({ predicate: '', args: [] });
});

test('natural order', () => {
  const names = ['x10', 'Item 2', '7', '007', 'x9', 'item 10', '(x)', '1-10-2', '', '1-2-3', 'item'];
  expect([...names].sort((a, b) => naturalSort(a, b))).toEqual([
    '',
    '007',
    '1-2-3',
    '1-10-2',
    '7',
    '(x)',
    'item',
    'Item 2',
    'item 10',
    'x9',
    'x10',
  ]);
  expect(naturalSort('x9', 'x10', { desc: true })).toBe(1);
  expect(naturalSort('12/31/2023', '1/1/2024')).toBe(-1);
  expect(naturalSort('a', 'A')).toBe(0);
  expect(naturalSort('a', 'B', { insensitive: false })).toBe(1);
});

test('lists sort by a field, and equal values keep their order', () => {
  const rows = [
    { id: 1, name: 'b10', price: '9' },
    { id: 2, name: 'b9', price: '10' },
    { id: 3, name: 'B9', price: 9 },
    { id: 4, name: null, price: '' },
  ];
  const ids = (sorted: { id: number }[]) => sorted.map(({ id }) => id);
  expect(ids(baseSortOrOrderBy(rows, 'name'))).toEqual([4, 2, 3, 1]);
  expect(ids(baseSortOrOrderBy(rows, 'name', 'desc'))).toEqual([1, 3, 2, 4]);
  expect(
    ids(baseSortOrOrderBy(Object.fromEntries(rows.map((row) => [`k${row.id}`, row])), 'price', 'asc', false)),
  ).toEqual([4, 1, 3, 2]);
  expect(ids(baseSortOrOrderBy(rows, 'price', 'desc', false))).toEqual([2, 1, 3, 4]);
  expect(baseSortOrOrderBy(null, 'name')).toEqual([]);
  flags.app_category_force_sort = 'price';
  expect(ids(categorySortOrOrderBy(rows))).toEqual([4, 1, 3, 2]);
});
