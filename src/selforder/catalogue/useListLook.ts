/*
 * Keeps the customer's choice of tiles or rows and of the sort order, in state for the screen and
 * in the preferences for the next time. The preferences are read when a component using the hook
 * mounts, and each change is written to both places. The chosen sort is applied by sortProducts,
 * which callers run on their own products.
 */
import { useState } from 'react';
import {
  PREF_DEF_SORTTYPE,
  PREF_PRODUCT_GRID,
  PREF_PRODUCT_LIST,
} from '@/foundation/constants/preferenceValues';
import { parseJson } from '@/foundation/helper/parseJson';
import { type SortChoice, sortItemSelfOrder } from '@/foundation/helper/selfOrderSort';
import { baseSortOrOrderBy } from '@/foundation/helper/sort';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import type { CatalogueProduct } from '../product/catalogueProduct';

export type SortType = Pick<SortChoice, 'icon' | 'field' | 'order' | 'str'>;

export const sortProducts = (products: readonly CatalogueProduct[], { field, order, str }: SortType) =>
  baseSortOrOrderBy(products, field, order, str);

/** The customer's layout and sort order for all product lists. */
export const useListLook = () => {
  // Anything but the stored grid value, including no value at all, gives rows.
  const [isGrid, setGrid] = useState(() => readPreference('customerLayout') === PREF_PRODUCT_GRID);
  const [sort, setSort] = useState<SortType>(
    () => (parseJson(readPreference('customerSort')) as SortType | undefined) || PREF_DEF_SORTTYPE,
  );
  return {
    isGrid,
    sort,
    changeLayout: (): void => {
      storePreference('customerLayout', isGrid ? PREF_PRODUCT_LIST : PREF_PRODUCT_GRID);
      setGrid(!isGrid);
    },
    chooseSort: async (): Promise<void> => {
      // A falsy answer means nothing was chosen, and the present order stays.
      const chosen = await sortItemSelfOrder(sort);
      if (!chosen) return;
      storePreference('customerSort', JSON.stringify(chosen));
      setSort(chosen);
    },
  };
};
