/*
 * Checks that PHP lists become arrays, both in JSON text and inside records.
 */
import { expect, test } from 'vitest';
import { withListsInside } from './entriesOf';
import { jsonWithLists } from './parseJson';

// Keys 0 and 2 close up into two entries. An empty object stays an object, and broken JSON comes
// back unchanged.
test.each([
  ['{"1":{"tags":{"0":"A","2":"B"}}}', '[{"tags":["A","B"]}]'],
  ['{"2":"x","A1":{}}', '{"2":"x","A1":{}}'],
  ['{"1": broken', '{"1": broken'],
  ['Size {"2":', 'Size {"2":'],
])('reads the lists in %s', (text, expected) => {
  expect(jsonWithLists(text)).toBe(expected);
});

test('keeps records by id', () => {
  // The role ids look like list keys too, but their entries are objects, so they are kept.
  const byRole = { 1: { new: { 0: 'sales' } }, 2: { new: ['cash'] } };
  expect(withListsInside({ check_in: byRole, cart: { 1: 'price' }, 3: 1 })).toEqual({
    check_in: { 1: { new: ['sales'] }, 2: { new: ['cash'] } },
    cart: ['price'],
    3: 1,
  });
});
