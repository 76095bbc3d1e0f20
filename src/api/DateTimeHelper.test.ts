/*
 * Checks the date helper against a clock that stands still at 14:15 local time on 5 March 2024, so
 * that results based on the current time can be compared with fixed texts.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DateTimeHelper } from './DateTimeHelper';

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 5, 14, 15) }));
afterEach(() => void vi.useRealTimers());

it('formats the current time', () => {
  expect(new DateTimeHelper().now().toDateTimeStr().get()).toBe('05/03/2024 02:15PM');
  // The 2020 date has no effect, because `format` writes `datetime`, which starts with the current
  // time.
  expect(new DateTimeHelper('2020-01-01').format().get()).toBe('05/03/2024');
  expect(new DateTimeHelper().readable(true).get()).toBe('05 Mar 2024 02:15PM');
});

it('parses texts as UTC', () => {
  const { format_MY } = new DateTimeHelper();
  expect(new DateTimeHelper('05/03/2024').toDate(format_MY).get().toISOString()).toBe(
    '2024-03-05T00:00:00.000Z',
  );
  expect(new DateTimeHelper('2024-03-05 09:07:03').toDate().get().toISOString()).toBe(
    '2024-03-05T09:07:03.000Z',
  );
});

it('shifts a time so that its UTC fields show the local time', () => {
  // Built from local fields, so the expected 01:30Z is the same in each time zone.
  const here = new Date(2024, 2, 5, 1, 30);
  expect(new DateTimeHelper(here).precise().get().toISOString()).toBe('2024-03-05T01:30:00.000Z');
});

it("returns the time in Malaysia regardless of the device's time zone", () => {
  // 20:00 UTC plus eight hours is 04:00 on the next day.
  expect(new DateTimeHelper(new Date('2024-03-05T20:00:00Z')).tzDT()).toBe('06/03/2024 04:00AM');
});

it.each([
  ['2017-01-01T00:00:00Z', true],
  ['2016-12-31T23:59:59Z', false],
  ['2031-05-01T00:00:00Z', false],
])('returns whether %s is in a range that includes both ends', (moment, inside) => {
  expect(new DateTimeHelper(new Date(moment)).inRange('2017-01-01', '2030-12-31')).toBe(inside);
});
