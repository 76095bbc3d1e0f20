/*
 * Checks both password rules against one table. Each row holds the old, new and retyped passwords,
 * then the expected results of `mayBeSaved` and `differs`.
 */
import { expect, it } from 'vitest';
import { differs, mayBeSaved } from './passwordRules';

// An empty retyped password is neither saved nor marked, while the unfinished "wxy" is already
// marked.
it.each([
  ['abcd', 'wxyz', 'wxyz', true, false],
  ['abcd', 'xyz', 'xyz', false, false],
  ['abcd', 'abcd', 'abcd', false, false],
  ['abcd', 'wxyz', '', false, false],
  ['abcd', 'wxyz', 'wxy', false, true],
  ['', 'wxyz', 'wxyz', false, false],
  ['null', 'wxyz', 'wxyz', false, false],
  ['abcd', 'undefined', 'undefined', false, false],
])('with old %j, new %j and retyped %j', (old, next, retyped, isSaved, isMarked) => {
  const passwords = { old, new: next, retyped };
  expect([mayBeSaved(passwords), differs(passwords)]).toEqual([isSaved, isMarked]);
});
