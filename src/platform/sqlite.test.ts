/*
 * Sends edge-case strings, numbers and null through a single SELECT as bound values and expects
 * them back unchanged as one row, without any table.
 */
import { expect, it } from 'vitest';
import { openFile } from './sqlite';

it('returns every value as it was stored', async () => {
  const database = await openFile('values');
  const values = [
    '',
    '白咖啡 é 🍵',
    '\uFEFFmark',
    'a\u0000b',
    'x'.repeat(70_000),
    null,
    0,
    -1,
    0.1 + 0.2,
    2 ** 53 - 1,
  ];
  const marks = values.map(() => '?').join(', ');
  expect(database.rows(`SELECT ${marks}`, values)).toEqual([values]);
});
