/*
 * Runs `hasContent` on primitives, empty containers and placeholder texts, then on filled values
 * and with a key.
 */
import { expect, test } from 'vitest';
import { hasContent } from './values';

test('only non-empty texts, lists and objects count as set', () => {
  const unset = [5, true, {}, [], '', '0', '-1', 'undefined', null, undefined, new Date()];
  expect(unset.filter((value) => hasContent(value))).toEqual([]);
  expect(['a', [0], { a: 0 }].filter((value) => hasContent(value))).toHaveLength(3);
  // "toString" is inherited, so it doesn't count as a field.
  expect([hasContent({ a: 0 }, 'a'), hasContent({ a: 1 }, 'a'), hasContent({ a: 1 }, 'toString')]).toEqual([
    false,
    true,
    false,
  ]);
});
