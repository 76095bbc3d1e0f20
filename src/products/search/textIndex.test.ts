/*
 * Checks that words are found across two indexed parts, with the codes in stored order.
 */
import { expect, it } from 'vitest';
import { codesWith, indexTexts } from './textIndex';

const part = (...products: [string, ...(string | null)[]][]) =>
  indexTexts(products.map(([product_code, ...texts]) => ({ product_code, texts })));

const PARTS = [
  part(['A', 'Milo Tin', 'packs\nof three'], ['B', null, 'Café milo'], ['C', 'Teh', 'Tarik milo milo']),
  part(['D', 'tin of', 'milo'], ['E', 'MILO', 'a tin of milo']),
];

// All words must be in one text: "milo tin" misses D, which has them in separate texts.
it.each([
  ['milo', 'A B C D E'],
  ['cafe', 'B'],
  ['milo tin', 'A E'],
  ['three packs', 'A'],
  ['tarik milo', 'C'],
  ['packs café', ''],
  ['null', ''],
])('"%s" is found in: %s', (text, codes) => {
  expect([...codesWith(PARTS, text.split(' '))].join(' ')).toBe(codes);
});
