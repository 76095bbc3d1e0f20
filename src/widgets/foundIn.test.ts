/*
 * Runs typed text through `soughtIn` and `foundIn` together, as a literal search and not as a
 * pattern.
 */
import { expect, it } from 'vitest';
import { foundIn, soughtIn } from './foundIn';

/**
 * The first row has no spaces, so 'abc trad' finds it only word by word.
 */
const rows = ['ABCTrading(M)SdnBhd', 'GONE'];
const texts = rows.map((row) => row.toLowerCase());

it.each([
  ['abc trad', true, [rows[0]]],
  ['trading  abc', true, [rows[0]]],
  ['(M)', true, [rows[0]]],
  ['.*', true, []],
  ['abc xyz', true, []],
  [' ', true, rows],
  ['abc trad', false, []],
  ['trading(m)', false, [rows[0]]],
])('%j, sought word by word: %s', (typed, byWords, found) => {
  expect(foundIn(rows, texts, soughtIn(typed), byWords)).toEqual(found);
});
