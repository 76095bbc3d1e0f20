/*
 * Checks the week from Monday to Sunday around a date, and where a job's days fall in it.
 */
import { expect, it } from 'vitest';
import { spanIn, weekOf } from './week';

/**
 * 1 January 2027 is a Friday, four days after Monday, so this week begins on 28 December 2026.
 */
const NEW_YEAR = weekOf(new Date(2027, 0, 1, 23, 59));

it('starts on Monday, also across a new year', () => {
  expect(NEW_YEAR.map((day) => day.getDate())).toEqual([28, 29, 30, 31, 1, 2, 3]);
  expect(weekOf(new Date(2027, 0, 3))).toEqual(NEW_YEAR);
  expect(weekOf(new Date(2027, 0, 4))[0]).toEqual(new Date(2027, 0, 4));
});

// Spans are indexes into that week: 30 December is 2, 2 January is 5.
it.each([
  ['within the week', new Date(2026, 11, 30, 15), new Date(2027, 0, 2), [2, 5]],
  ['longer than the week', new Date(2026, 11, 1), new Date(2027, 1, 1), [0, 6]],
  ['in another year', new Date(2025, 11, 28), new Date(2026, 0, 3), undefined],
  ['that ends before it starts', new Date(2027, 0, 2), new Date(2026, 11, 30), undefined],
])('locates a job %s', (_case, period_start, period_end, span) => {
  expect(spanIn(NEW_YEAR, { period_start, period_end })).toEqual(span);
});
