/*
 * Checks which documents role 2 gets from the different shapes that the check-in setting can have.
 */
import { expect, it } from 'vitest';
import { roleRulesFrom } from './roleRules';

// `quotation` is dropped because `VALID_DOCS` lacks it. In `{ 1: 'credit', 2: 'deliveryorder' }`,
// key 2 holds no object, so the whole setting is read as a list.
it.each([
  [{ 2: { new: ['sales', 'quotation', 'cash'] } }, ['sales', 'cash'], true],
  [{ 2: { new: ['stocktake'], add_new_end: 0 } }, ['stocktake'], false],
  [{ 2: { new: ['sales'], add_new_end: '1' } }, ['sales'], true],
  [{ 2: { new: ['sales'], add_new_end: true } }, ['sales'], true],
  [{ 2: { new: { 1: 'sales', 2: 'cash' } } }, ['sales', 'cash'], true],
  [{ new: ['invoice'] }, ['invoice'], true],
  [['credit', 'deliveryorder'], ['credit', 'deliveryorder'], true],
  [{ 1: 'credit', 2: 'deliveryorder' }, ['credit', 'deliveryorder'], true],
  [{ 3: { new: ['sales'] } }, [], true],
  [false, [], true],
])('with the setting %j, a role can create %j', (setting, preferredDocList, addNewDocAtEnd) => {
  expect(roleRulesFrom('2', setting)).toEqual({ preferredDocList, addNewDocAtEnd });
});
