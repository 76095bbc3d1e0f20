/*
 * Checks natural text order and the row sorters that build on it, with rows that mix numbers,
 * numeric text, null and empty text.
 */
import { afterEach, expect, test } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { naturalSort } from './naturalSort';
import { baseSortOrOrderBy, categorySortOrOrderBy } from './sort';

// The flag is shared state; left set, it would change the category order in later tests.
afterEach(() => {
  flags.app_category_force_sort = undefined;
});

test('naturalSort compares numbers by value', () => {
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
  // Compared as dates: by their first numbers alone, 12 would come after 1.
  expect(naturalSort('12/31/2023', '1/1/2024')).toBe(-1);
  expect(naturalSort('a', 'A')).toBe(0);
  // With case respected, capitals come first, so "a" follows "B".
  expect(naturalSort('a', 'B', { insensitive: false })).toBe(1);
});

test('sorts by a field and keeps the order of equal values', () => {
  const rows = [
    { id: 1, name: 'b10', price: '9' },
    { id: 2, name: 'b9', price: '10' },
    { id: 3, name: 'B9', price: 9 },
    { id: 4, name: null, price: '' },
  ];
  const ids = (sorted: { id: number }[]) => sorted.map(({ id }) => id);
  expect(ids(baseSortOrOrderBy(rows, 'name'))).toEqual([4, 2, 3, 1]);
  // Descending natural order is the ascending list reversed, so the equal rows 2 and 3 change
  // places too.
  expect(ids(baseSortOrOrderBy(rows, 'name', 'desc'))).toEqual([1, 3, 2, 4]);
  // An object is sorted by its values. The empty price counts as 0 and comes first.
  expect(
    ids(baseSortOrOrderBy(Object.fromEntries(rows.map((row) => [`k${row.id}`, row])), 'price', 'asc', false)),
  ).toEqual([4, 1, 3, 2]);
  // Numeric order flips the comparison instead of the list, so rows 1 and 3, both 9, stay in
  // order.
  expect(ids(baseSortOrOrderBy(rows, 'price', 'desc', false))).toEqual([2, 1, 3, 4]);
  expect(baseSortOrOrderBy(null, 'name')).toEqual([]);
  // These rows have no `category_name`; the order comes from the flag's field alone.
  flags.app_category_force_sort = 'price';
  expect(ids(categorySortOrOrderBy(rows))).toEqual([4, 1, 3, 2]);
});
