/*
 * Checks which parts of a text are marked as hits, writing each hit in square brackets.
 */
import { expect, it } from 'vitest';
import { highlighted } from './highlight';

// In "banana", "ana" matches at 1 and 3 and "nan" at 2; the overlapping hits merge into one part.
it.each<[string, string[], string]>([
  ['Teh Tarik', ['TEH', 'rik'], '[Teh] Ta[rik]'],
  ['Café Cafe\u0301 ICE', ['cafe'], '[Café] [Cafe\u0301] ICE'],
  ['100% (new) 100%', ['100%', '(n'], '[100%] [(n]ew) [100%]'],
  ['banana', ['ana', 'nan'], 'b[anana]'],
  ['大茶包', ['茶'], '大[茶]包'],
  ['Milo', ['tin', ''], 'Milo'],
])('"%s" searched for by %j', (text, words, marked) => {
  const parts = highlighted(text, words).map((part) => (part.isHit ? `[${part.text}]` : part.text));
  expect(parts.join('')).toBe(marked);
});
