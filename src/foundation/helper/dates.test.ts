/*
 * Checks how dates are read, written and compared, with the clock stopped at a fixed local time.
 * Expected dates built from numbers are in local time, those with a "Z" in UTC, which keeps the
 * two readings apart. The range tests move the clock themselves, and the last test switches the
 * shared language.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { currentLanguage } from '../state/currentLanguage';
import { dateInRange, mDate, sqlDateToDate, toLocalDate, toLocalDateTime } from './dates';
import {
  formatDayMonthYear,
  getDisplayDate,
  getFormattedDate,
  getFormattedDateTime,
  showAs,
  shownDate,
} from './dateTexts';

/**
 * Months count from 0, so this is 5 March. The single-digit hour, minute and second show which
 * formats pad with zeros.
 */
const NOW = new Date(2024, 2, 5, 9, 7, 3);

beforeEach(() => {
  // The clock stands still, so results that fall back to the current time can be compared exactly.
  vi.useFakeTimers({ now: NOW });
});
afterEach(() => {
  // Also drops the times that a test has set with `setSystemTime`.
  vi.useRealTimers();
});

// `getFormattedDateTime` must be able to read its own unpadded "9:7:3". Unreadable text becomes
// today in `getFormattedDate` but "-" in the others. The last two rows expect the UTC day: 16:00Z
// is still 4 March, though 5 March has begun further east.
test.each<[() => unknown, unknown]>([
  [() => getFormattedDate(NOW), '2024-03-05'],
  [() => getFormattedDate('2023-12-31', '/'), '2023/12/31'],
  [() => getFormattedDate('abc'), '2024-03-05'],
  [() => getFormattedDateTime(NOW), '2024-03-05 9:7:3'],
  [() => getFormattedDateTime(getFormattedDateTime(NOW)), '2024-03-05 9:7:3'],
  [() => getFormattedDateTime(NOW.toISOString()), '2024-03-05 9:7:3'],
  [() => getFormattedDateTime('abc'), '-'],
  [() => getFormattedDateTime('2024/03/05 21:07', true), '2024-03-05 21:07'],
  [() => getFormattedDateTime('', true), ''],
  [() => getDisplayDate('2024-03-05 21:07'), '05 Mar 2024 09:07PM'],
  [() => shownDate(mDate(null), true), ''],
  [() => getDisplayDate('2024-03-05 00:07:59'), '05 Mar 2024 12:07AM'],
  [() => getDisplayDate(getFormattedDateTime(NOW)), '05 Mar 2024 09:07AM'],
  [() => getDisplayDate('2024-03-05'), '05 Mar 2024 12:00AM'],
  [() => getDisplayDate('2024-03-05 21:07', true), '05 Mar 2024'],
  [() => getDisplayDate(NOW.toISOString()), '05 Mar 2024 09:07AM'],
  [() => getDisplayDate('-'), '-'],
  [() => getDisplayDate(''), ''],
  [() => formatDayMonthYear(new Date('2024-03-04T16:00:00Z')), '04/03/2024'],
  [() => formatDayMonthYear(new Date('2024-03-04T16:05:00Z'), true), '04/03/2024 04:05 PM'],
])('%s returns %s', (written, expected) => {
  // The call happens here and not in the table, which is built before `beforeEach` stops the
  // clock.
  expect(written()).toBe(expected);
});

// A missing or zero date gives the current time from `sqlDateToDate`, but the placeholder day from
// `mDate`.
test.each<[() => Date | undefined, Date]>([
  [() => toLocalDate('2024-03-05 13:00:00'), new Date(2024, 2, 5)],
  [() => toLocalDateTime('2024-03-05 13:00:09'), new Date(2024, 2, 5, 13, 0, 9)],
  [() => sqlDateToDate(' 2024-03-05 '), new Date('2024-03-05T00:00:00Z')],
  [() => sqlDateToDate('2024-03-05 13:00:09', true), new Date('2024-03-05T13:00:09Z')],
  [() => sqlDateToDate('0000-00-00 00:00:00'), NOW],
  [() => sqlDateToDate('0000-00-00'), NOW],
  [() => sqlDateToDate(undefined), NOW],
  [() => mDate('2024-03-05'), new Date('2024-03-05T00:00:00Z')],
  [() => mDate(''), new Date('1971-12-16T00:00:00Z')],
  [() => mDate(0), new Date('1971-12-16T00:00:00Z')],
  [() => mDate('0000-00-00 00:00:00'), new Date('1971-12-16T00:00:00Z')],
])('%s returns the expected date', (read, expected) => {
  // `toEqual` compares the times; `toBe` would fail, as these are two separate objects.
  expect(read()).toEqual(expected);
});

/**
 * The day that `mDate` returns for a missing date.
 */
const NONE = '1971-12-16';

// `allowDummy` is on for these rows, so `NONE` leaves its end open. The end "soon" can't be read,
// and a comparison with its NaN time is false, so the price counts as expired.
test.each([
  [{ from: NONE, to: NONE }, true],
  [{ from: mDate(''), to: mDate('') }, true],
  [{ from: '2024-03-05', to: '2024-03-05' }, true],
  [{ from: mDate('2024-03-05'), to: mDate('2024-03-05') }, true],
  [{ from: NONE, to: '2024-03-04' }, false],
  [{ from: '2024-03-06', to: '2024-03-09' }, false],
  [{ from: '2024-03-01', to: NONE }, true],
  [{ from: '2024-03-06', to: NONE }, false],
  [{ from: '2024-03-01', to: 'soon' }, false],
])('a price for %s is valid: %s', (range, expected) => {
  // Just after midnight and 23:59 show that a range of one day holds for the whole local day.
  for (const time of [new Date(2024, 2, 5, 0, 0, 1), new Date(2024, 2, 5, 9), new Date(2024, 2, 5, 23, 59)]) {
    vi.setSystemTime(time);
    expect(dateInRange(range, true)).toBe(expected);
  }
});

test('a price with a start time is not valid earlier', () => {
  // The clock stands at 09:07:03, so a start at 09:07:00 has passed and one at 09:08:00 has not.
  expect(dateInRange({ from: '2024-03-05 09:07:00', to: '2024-03-05' })).toBe(true);
  expect(dateInRange({ from: '2024-03-05 09:08:00', to: '2024-03-05' })).toBe(false);
});

test('a range without dates is valid only with allowDummy', () => {
  // Here the placeholder is an ordinary day in 1971, so the range ended long ago.
  expect(dateInRange({ from: NONE, to: NONE })).toBe(false);
});

test('shownDate uses the current language', () => {
  const time = new Date(2024, 2, 5, 21, 7);
  // A function, so that the same calls can run once in each language.
  const shown = () => [
    ...[shownDate('2024-03-05 21:07'), shownDate('2024-03-05', true), shownDate('-')],
    ...['DD MMMM YY | hh:mmA', 'Do MMM', 'hh:mm A'].map((pattern) => showAs(time, pattern)),
  ];
  const english = ['05 Mar 2024 09:07PM', '05 Mar 2024', '-', '05 March 24 | 09:07PM', '5th Mar', '09:07 PM'];
  expect(shown()).toEqual(english);
  currentLanguage.setLang('zh');
  // "Do MMM" has no Y, so the year is cut off; "hh:mm A" has no D, so only the time is left.
  const chinese = ['2024年3月5日 21:07', '2024年3月5日', '-', '2024年3月5日 21:07', '3月5日', '21:07'];
  expect(shown()).toEqual(chinese);
  // The language outlasts the test, so it is set back.
  currentLanguage.setLang('en');
});
