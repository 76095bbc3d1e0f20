/*
 * Fixes how marks are appended and how much a deletion takes away, with the field's text before
 * and after the key press as input.
 */
import { expect, it } from 'vitest';
import { erased, withMark } from './lengthMarks';

it('combines figures and marks', () => {
  expect(withMark(`${withMark('15', "'")}8`, '"')).toBe('15\' 8" ');
  expect(`${withMark('3', '/')}4`).toBe('3/4');
});

it.each([
  ['the space after a mark', '6740mm ', '6740mm', '6740'],
  ['a letter of a mark', '6740mm', '6740m', '6740'],
  ['the figure after a slash', '3/4', '3/', '3'],
  ['the figure after a mark and a space', "15' 8", "15' ", "15' "],
  ['one of two spaces after a mark', '20mm  ', '20mm ', '20'],
  ['a figure', "15' 80", "15' 8", "15' 8"],
  ['a figure before a mark', '15\'8"', '15\'"', '15\'"'],
])('deleting %s: %s', (_what, before, after, left) => {
  expect(erased(before, after)).toBe(left);
});

// Text that grew is returned as it is, otherwise the "m" on the way to "mm" would be stripped.
it('keeps a typed mark', () => {
  expect(erased('15', "15'")).toBe("15'");
  expect(erased('6740m', '6740mm')).toBe('6740mm');
});
