import { useEffect, useRef, useState } from 'react';
import { v3api_searchStock } from '@/server/rest/v3api_getStored';
import { useLatest } from '@/widgets/useLatest';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { productsOf } from './entries';

interface SearchResult {
  readonly text: string;
  readonly products: CatalogueProduct[];
  /** The office could not be asked. */
  readonly hasFailed: boolean;
}

/**
 * What the office finds for the text that is typed, once nobody has typed for a moment. What was found before
 * stays until then; an answer that comes after a later one is dropped.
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
    if (asked.current !== words) return;
    setFound({ text: words, products: arrange(productsOf(answer || [])), hasFailed: answer === false });
  });
  useEffect(() => {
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
    searchAgain: () => search(sought),
  };
};
