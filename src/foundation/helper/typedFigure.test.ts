/*
 * Checks which texts count as valid figures and how typed digits are normalised.
 */
import { expect, test } from 'vitest';
import { isFigure, isPercentage, MOST_TYPED, plainFigure } from './typedFigure';

// Unfinished input such as "." or "12." has to pass, or nobody could type 12.5 key by key.
test.each<[string, (text: string) => boolean, string[], string[]]>([
  ['an amount', (text) => isFigure(text), ['', '.', '0.5', '12.', '955000000'], ['-', '-5', '1e3', '1,5']],
  ['a quantity', (text) => isFigure(text, MOST_TYPED), ['99999'], ['955000000']],
  ['a percentage', isPercentage, ['', '100'], ['-10', '100.1']],
])('%s accepts valid input only', (_what, accepts, figures, others) => {
  // Comparing lists makes a failure name the texts that were misjudged.
  expect(figures.filter((text) => !accepts(text))).toEqual([]);
  expect(others.filter(accepts)).toEqual([]);
});

test('reads digits however they were typed', () => {
  // The minus sign is kept here, although `isFigure` rejects it.
  expect([' 1 200.5\n', '１２．５', '-5'].map(plainFigure)).toEqual(['1200.5', '12.5', '-5']);
});
