import { expect, test } from 'vitest';
import { findAnyway, findUsingCreditnoteMethod, ifKeywordFoundInField, predicate_product } from './search';

test('a word search requires every word and ignores case, spaces and punctuation', () => {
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

test('product queries pass words as parameters', () => {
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
