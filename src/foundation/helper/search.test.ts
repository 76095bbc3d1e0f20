/*
 * Checks the predicate and the numbered arguments built for product searches.
 */
import { expect, test } from 'vitest';
import { predicate_product } from './search';

test('product queries pass words as parameters', () => {
  // Without a preference, only the name is searched. The curly quote arrives straight.
  expect(predicate_product(null, ['a', '2”'])).toEqual({
    predicate: '(product_name CONTAINS[c] $0 AND product_name CONTAINS[c] $1)',
    args: ['a', '2"'],
  });
  const fields = { pref_name: 'PSC', pref_list: ['product_name', 'product_code'] };
  // Numbers run on across fields: with two words, the second field starts at $2, so the words are
  // passed twice.
  expect(predicate_product(fields, ['a', 'b'])).toEqual({
    predicate:
      '(product_name CONTAINS[c] $0 AND product_name CONTAINS[c] $1) OR (product_code CONTAINS[c] $2 AND product_code CONTAINS[c] $3)',
    args: ['a', 'b', 'a', 'b'],
  });
  // A list under another name is ignored, which leaves no field to search.
  expect(predicate_product({ ...fields, pref_name: 'other' }, ['a'])).toEqual({ predicate: '', args: [] });
});
