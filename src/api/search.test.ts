/*
 * Checks the word search on two small records, one of them with a null name, and on plain text.
 */
import { expect, test } from 'vitest';
import { findAnyway, findUsingCreditnoteMethod, ifKeywordFoundInField } from './search';

test('a word search requires every word and ignores case, spaces and punctuation', () => {
  const rows = [
    { product_code: 'A-1 (x)', product_name: 'Red Pipe 2"' },
    { product_code: 'B1', product_name: null },
  ];
  const found = (...words: string[]) =>
    findUsingCreditnoteMethod(['product_code', 'product_name'], rows, words);
  expect(found('PIPE', 'red')).toEqual([rows[0]]);
  expect(found('a1(')).toEqual([rows[0]]);
  // Both words occur in the first record but in different fields, and one field must contain them
  // all.
  expect(found('pipe', 'a1')).toEqual([]);
  expect(found('')).toEqual(rows);
  expect(found()).toEqual([]);
  expect(ifKeywordFoundInField([], rows[0] ?? {}, ['a1x'])).toBe(true);
  expect(ifKeywordFoundInField([], rows[0] ?? {}, [])).toBe(false);
  expect(ifKeywordFoundInField(['product_name'], rows[0] ?? {}, ['b1'])).toBe(false);
  // Quotes and colon are ignored, so key and value join up.
  expect(findAnyway('{"brand":"Ox"}', ['brand ox'])).toBe(true);
  expect(findAnyway(null, ['x'])).toBe(false);
});
