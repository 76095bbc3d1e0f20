/*
 * Checks which texts a discount part accepts, half-typed ones included, and how a text is split
 * into three fields and joined again.
 */
import { expect, test } from 'vitest';
import { isMixPart, mixParts, mixText } from './mixDiscountText';

test.each([
  [true, ['', '0', '0.', '0.5', '0.5%', '5', '5%', '10.25', '10.', '100%']],
  [false, ['05', '0%', '%', '%5', '5%5', '5..5', '5.5.', '10%%', '-5', '.5', '5 ', '5a']],
])('accepts the part %s', (isTaken, texts) => {
  // Lists the misjudged texts, so that a failure names them.
  expect(texts.filter((text) => isMixPart(text) !== isTaken)).toEqual([]);
});

test.each([
  ['', ['', '', ''], '0+0+0'],
  ['10', ['10', '', ''], '10+0+0'],
  ['5%+2+1+9', ['5%', '2', '1'], '5%+2+1'],
])('splits %j into the fields %j', (text, parts, whole) => {
  expect(mixParts(text)).toEqual(parts);
  // Joining isn't an exact inverse: empty parts return as 0, and a fourth part is lost.
  expect(mixText(mixParts(text))).toBe(whole);
});
