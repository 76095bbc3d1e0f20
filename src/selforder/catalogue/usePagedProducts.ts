/*
 * Collects the pages of products received so far and returns them sorted, along with the
 * categories and the state of the last request. The first page is requested on mount, and later
 * ones when the caller runs load.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { v3api_getStockCategory, v3api_getStocks } from '@/server/rest/v3api_getStored';
import { useLatest } from '@/widgets/useLatest';
import type { CatalogueProduct } from '../product/catalogueProduct';
import { type Category, categoriesOf, productsOf, withPage } from './catalogueEntries';
import { type SortType, sortProducts } from './useListLook';

/**
 * Loads the customer's products page by page: one category, or the whole catalogue with its categories. The
 * back office doesn't mark the last page, so `load` can always request another.
 */
export const usePagedProducts = (category: number | undefined, sort: SortType) => {
  const [categories, setCategories] = useState<readonly Category[]>([]);
  const [received, setReceived] = useState<readonly CatalogueProduct[]>([]);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const offset = useRef(0);
  // A ref changes at once, whereas state waits for a render, so two calls in quick succession
  // can't both request the same offset.
  const isLoading = useRef(false);

  const load = useLatest(async (): Promise<void> => {
    if (isLoading.current) return;
    isLoading.current = true;
    setState('loading');
    const [groups, page] = await Promise.all([
      category === undefined ? v3api_getStockCategory() : [],
      v3api_getStocks(category, offset.current),
    ]);
    isLoading.current = false;
    // Counts the records as received, not the products listed: if 2 of 50 are duplicates, the list
    // grows by 48 but the next offset is 50. A failed page adds 0, so the next load asks for it
    // again.
    offset.current += (page || []).length;
    if (groups) setCategories(categoriesOf(groups));
    setReceived((before) => withPage(before, productsOf(page || [])));
    setState(page === false ? 'failed' : 'ready');
  });
  useEffect(() => {
    load();
  }, [load]);

  const products = useMemo(() => sortProducts(received, sort), [received, sort]);
  return { categories, products, state, load };
};
