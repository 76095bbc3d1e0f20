/*
 * Checks the rounding of msTOs and the range and wording of the calendar labels, with a fixed
 * clock.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { makeCalendar, msTOs } from './dates';

afterEach(() => {
  vi.useRealTimers();
});

test('msTOs rounds to seconds', () => {
  // 119,700 ms rounds to 120 seconds before it is split, which gives "2:00" and not "1:60".
  expect([65_000, 119_700].map(msTOs)).toEqual(['1:05', '2:00']);
});

test('makeCalendar returns whole weeks up to the end of the year after next', () => {
  // Months count from 0, so this is 5 March 2024.
  vi.useFakeTimers({ now: new Date(2024, 2, 5) });
  const days = makeCalendar();
  expect(days.length % 7).toBe(0);
  expect(days.slice(0, 3)).toEqual(["Monday, 1st Jan '24", "Tuesday, 2nd Jan '24", "Wednesday, 3rd Jan '24"]);
  expect(days.slice(10, 13)).toEqual([
    "Thursday, 11th Jan '24",
    "Friday, 12th Jan '24",
    "Saturday, 13th Jan '24",
  ]);
  // 2024 to 2026 have 1096 days, rounded up to 157 weeks or 1099 days, so three days of 2027
  // follow this one.
  expect(days.slice(-7)).toContain("Thursday, 31st Dec '26");
});
