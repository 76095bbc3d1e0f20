import { fold } from '@/storage/engine/fields';

/** Combines the texts of many products into one string, which is many times faster to search than a list. */

interface SearchedProduct {
  readonly product_code: string;
  /** The same number of texts for each product. */
  readonly texts: readonly (string | null)[];
}

export interface TextIndex {
  readonly codes: readonly string[];
  /** One line per text. */
  readonly text: string;
  /** The end position of each product's last line. */
  readonly ends: readonly number[];
}

/** Replaces line breaks within the text, as they separate the texts. */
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

/** Returns the index of the product that contains this position. */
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

/**
 * Yields the codes of products with a text that contains all words, in stored order. Searches only as far as
 * results are requested.
 */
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
