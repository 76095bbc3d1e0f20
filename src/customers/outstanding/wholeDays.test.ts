/*
 * Checks that `lastTwoMonths` falls back to the last day of a shorter month, crosses into the
 * previous year and covers whole days.
 */
import { expect, test } from 'vitest';
import { lastTwoMonths } from './wholeDays';

test.each([
  ['2026-05-31', '2026-03-31'],
  ['2026-04-30', '2026-02-28'],
  ['2026-01-15', '2025-11-15'],
])('on %s the last two months start on %s', (today, first) => {
  // A time in the afternoon shows that the time of day doesn't affect either end.
  const { start, end } = lastTwoMonths(new Date(`${today}T14:30`));
  expect(start).toEqual(new Date(`${first}T00:00`));
  expect(end).toEqual(new Date(`${today}T23:59:59`));
});
