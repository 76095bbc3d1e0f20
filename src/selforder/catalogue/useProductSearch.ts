/*
 * Turns typed text into a delayed search request and keeps the latest accepted answer. Each change
 * of the trimmed text restarts the pause, and a reply counts only if its words are still the ones
 * asked for.
 */
import { useEffect, useRef, useState } from 'react';
import { v3api_searchStock } from '@/server/rest/v3api_getStored';
import { useLatest } from '@/widgets/useLatest';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { productsOf } from './catalogueEntries';

interface SearchResult {
  readonly text: string;
  readonly products: CatalogueProduct[];
  /** Whether the request failed. */
  readonly hasFailed: boolean;
}

/**
 * Searches at the back office once the user has stopped typing. The previous results stay until then, and
 * outdated replies are ignored.
 */
export const useProductSearch = (
  category: number,
  pause: number,
  arrange: (products: CatalogueProduct[]) => CatalogueProduct[] = (products) => products,
) => {
  const [text, setText] = useState('');
  const [found, setFound] = useState<SearchResult>();
  const asked = useRef('');
  const sought = text.trim();

  const search = useLatest(async (words: string): Promise<void> => {
    const answer = await v3api_searchStock(words, category);
    // If the user typed "tea" and then "teapot", a late reply for "tea" stops here and can't
    // replace the newer results.
    if (asked.current !== words) return;
    setFound({ text: words, products: arrange(productsOf(answer || [])), hasFailed: answer === false });
  });
  useEffect(() => {
    // Set before the empty check, so clearing the input also rejects a reply still under way.
    asked.current = sought;
    if (sought === '') return setFound(undefined);
    const timer = setTimeout(() => search(sought), pause);
    return () => clearTimeout(timer);
  }, [sought, pause, search]);

  return {
    setText,
    sought,
    found,
    isSearching: sought !== '' && found?.text !== sought,
    // Skips the pause; the reply is accepted because the words asked for are unchanged.
    searchAgain: () => search(sought),
  };
};
