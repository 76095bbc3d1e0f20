/*
 * Checks that a count of 1 drops the plural "s" of the word right after its mark, while 0, verbs
 * and other marks stay untouched.
 */
import { expect, it } from 'vitest';
import { withCount } from './withCount';

it.each([
  ['@size Items, @accm QTY', 1, '1 Item, @accm QTY'],
  ['@size Items, @accm QTY', 0, '0 Items, @accm QTY'],
  ['@size ITEMS', 1, '1 ITEM'],
  ['@size of @all documents', 1, '1 of @all documents'],
  ['@size has come', 1, '1 has come'],
  ['已选 @size 项', 1, '已选 1 项'],
])('"%s" uses the correct noun form for %d', (text, count, filled) => {
  expect(withCount(text, 'size', count)).toBe(filled);
});
