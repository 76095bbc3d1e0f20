/*
 * Checks the calendar's date logic without rendering: the grid of a month, the two ways to mark a
 * range, and the counting of visits. The clock is frozen for each test, since the counts depend on
 * which day is today.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { weeksOf } from './days';
import { makeEvent } from './makeEvent';
import { holdsDay, markDay, spanDays } from './ranges';

/**
 * Months count from zero, so 2 is March.
 */
const march = (day: number): Date => new Date(2024, 2, day);

// The numbers are the blanks before the 1st, the days and the rows. October 2023 has 6 blanks and
// 31 days, and 37 slots need 6 rows.
it.each([
  ['starting on a Monday', new Date(2024, 0, 15), 0, 31, 5],
  ['starting on a Sunday', new Date(2023, 9, 1), 6, 31, 6],
  ['a leap February', new Date(2024, 1, 29), 3, 29, 5],
  ['31 days from a Saturday', new Date(2022, 0, 31), 5, 31, 6],
])('lays out a month: %s', (_case, date, blanks, days, rows) => {
  const weeks = weeksOf(date);
  const slots = weeks.flat();
  expect(weeks).toHaveLength(rows);
  expect(slots.findIndex((slot) => slot?.getDate() === 1)).toBe(blanks);
  expect(slots.filter((slot) => slot !== null)).toHaveLength(days);
});

it('starts a new range after a complete one or when an earlier day is marked', () => {
  const whole = markDay(markDay({}, march(5)), march(12));
  expect(whole).toEqual({ start: march(5), end: march(12) });
  expect(markDay(whole, march(20))).toEqual({ start: march(20) });
  expect(markDay({ start: march(10) }, march(5))).toEqual({ start: march(5) });
});

// `spanDays` accepts an earlier second day and swaps the ends, whereas `markDay` starts over.
it('sorts the ends of a spanned range and extends a preset one first', () => {
  const first = spanDays({ isOpen: false }, march(20));
  expect(first).toEqual({ start: march(20), isOpen: true });
  expect(spanDays(first, march(14))).toEqual({ start: march(14), end: march(20), isOpen: false });
  const preset = { start: march(1), end: march(3), isOpen: true };
  expect(spanDays(preset, march(9))).toEqual({ start: march(1), end: march(9), isOpen: false });
});

// Days 34 and 35 of December run over into 3 and 4 January, so the range is also tested across a
// year's end.
it('includes both ends of a range, whatever their time of day', () => {
  const range = { start: new Date(2023, 11, 28, 15), end: new Date(2024, 0, 3, 9) };
  expect([27, 28, 34, 35].map((day) => holdsDay(range, new Date(2023, 11, day)))).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(holdsDay({}, march(1))).toBe(false);
});

// Makes 5 March today and 4 March a past day.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 5, 14) }));
afterEach(() => void vi.useRealTimers());

// The date given as text never counts as today, so its visit goes to the general `attended`.
// Status 7 matches neither value and only raises `count`.
it("counts today's visits as remaining and earlier ones as missed", () => {
  const visits = [
    { at: march(5), status: '0' },
    { at: march(5), status: 1 },
    { at: march(4), status: 0 },
    { at: '2024-03-05', status: 1 },
    { at: march(4), status: 7 },
  ];
  expect(makeEvent(march(4), visits, 'at', 'status')).toEqual({
    count: 5,
    missed: 1,
    attended: 1,
    today: { tcount: 2, tattended: 1, tremaining: 1 },
    pastDate: true,
    futureDate: false,
  });
});
