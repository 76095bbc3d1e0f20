/*
 * Checks which token `mapToken` picks around the limits.
 */
import { expect, test } from 'vitest';
import { mapToken } from './mapTiles';

/**
 * Each limit is inclusive: day 7 still takes the first token.
 */
const TOKENS = [7, 14, 21, 31].map((until) => ({ until, token: `until ${until}` }));

test.each([
  [7, 'until 7'],
  [8, 'until 14'],
  [21, 'until 21'],
  [22, 'until 31'],
  [31, 'until 31'],
])('on the %sth the token is the one %s', (day, token) => {
  expect(mapToken(new Date(2027, 0, day), TOKENS)).toBe(token);
});
