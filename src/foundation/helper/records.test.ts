/*
 * Pins down how the record helpers copy through JSON, group rows and drop repeats, and what counts
 * as empty.
 */
import { expect, test } from 'vitest';
import { groupBy, plainCopy, unqArr } from './records';
import { isObjEmpty } from './values';

test('records', () => {
  const date = new Date('2024-03-05T01:07:03Z');
  // JSON leaves out undefined fields and turns NaN into null.
  expect(plainCopy([{ date, none: undefined, bad: Number.NaN }])).toEqual([
    { date: '2024-03-05T01:07:03.000Z', bad: null },
  ]);
  expect(plainCopy({ a: [1] }, true)).toEqual({ a: [1] });
  expect(groupBy(['ant', 'bee', 'ape'], (word) => word.charAt(0))).toEqual({ a: ['ant', 'ape'], b: ['bee'] });
  // The first row with a repeated key stays, so b = 2 is dropped.
  expect(
    unqArr(
      [
        { a: 1, b: 1 },
        { a: 1, b: 2 },
        { a: 2, b: 3 },
      ],
      'a',
    ).map(({ b }) => b),
  ).toEqual([1, 3]);
  // Numbers count as empty, even 5.
  expect([isObjEmpty(5), isObjEmpty([]), isObjEmpty('a')]).toEqual([true, true, false]);
});
