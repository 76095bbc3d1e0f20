/*
 * Checks the English wording against a fixed present, from seconds to years, with singular, plural
 * and counts that are rounded down.
 */
import { expect, it } from 'vitest';
import { timeAgo } from './timeAgo';

it.each([
  ['2026-03-05T11:59:30Z', 'just now'],
  ['2026-03-05T11:01:00Z', '59 minutes ago'],
  ['2026-03-04T12:00:00Z', '1 day ago'],
  ['2026-02-01T12:00:00Z', '1 month ago'],
  ['2024-03-01T12:00:00Z', '2 years ago'],
])('%s was %s', (date, text) => {
  expect(timeAgo(new Date(date), new Date('2026-03-05T12:00:00Z'))).toBe(text);
});
