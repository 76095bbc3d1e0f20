/*
 * Checks that a document number loses the leading zeros of its counter and that an empty one comes
 * back unchanged.
 */
import { expect, test } from 'vitest';
import { getDocIdToUpdate } from './ids';

test('getDocIdToUpdate removes leading zeros', () => {
  expect(getDocIdToUpdate('SO-00012')).toBe('SO-12');
  expect(getDocIdToUpdate('')).toBe('');
});
