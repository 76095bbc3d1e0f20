import { fold } from '@/storage/engine/fields';

/** The texts of many products in one long text, which engines search many times as fast as a list. */

interface SearchedProduct {
  readonly product_code: string;
  /** As many for each product. */
  readonly texts: readonly (string | null)[];
}

export interface TextIndex {
  readonly codes: readonly string[];
  /** A line for each text. */
  readonly text: string;
  /** Where the last line of each product ends. */
  readonly ends: readonly number[];
}

/** A line break is no part of a word. */
const lineOf = (text: string | null): string => `${text?.replaceAll('\n', ' ') ?? ''}\n`;

export const indexTexts = (products: readonly SearchedProduct[]): TextIndex => {
  const text = fold(products.map(({ texts }) => texts.map(lineOf).join('')).join(''));
  let end = -1;
  const ends = products.map(({ texts }) => {
    for (const _ of texts) end = text.indexOf('\n', end + 1);
    return end;
  });
  return { codes: products.map(({ product_code }) => product_code), text, ends };
};

/** The product in whose lines this place is. */
const productAt = (ends: readonly number[], place: number): number => {
  let low = 0;
  let high = ends.length - 1;
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((ends[middle] as number) < place) low = middle + 1;
    else high = middle;
  }
  return low;
};

/** The codes of the products with a text that holds all words, in their order. It looks only as far as it is asked. */
export function* codesWith(parts: readonly TextIndex[], words: readonly string[]): Generator<string> {
  const [longest = '', ...others] = words.map(fold).sort((one, other) => other.length - one.length);
  for (const { codes, text, ends } of parts) {
    let place = text.indexOf(longest);
    while (place >= 0) {
      const lineEnd = text.indexOf('\n', place);
      const line = text.slice(text.lastIndexOf('\n', place) + 1, lineEnd);
      const product = productAt(ends, place);
      const isFound = others.every((word) => line.includes(word));
      if (isFound) yield codes[product] as string;
      place = text.indexOf(longest, isFound ? (ends[product] as number) : lineEnd);
    }
  }
}
