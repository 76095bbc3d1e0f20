import { useState } from 'react';
import { PREF_PRODUCT_LAYOUT, PREF_PRODUCT_SORTTYPE } from '@/foundation/constants/keys';
import {
  PREF_DEF_SORTTYPE,
  PREF_PRODUCT_GRID,
  PREF_PRODUCT_LIST,
} from '@/foundation/constants/preferenceValues';
import { type SortChoice, sortItemSelfOrder } from '@/foundation/helper/selfOrderSort';
import { baseSortOrOrderBy } from '@/foundation/helper/sort';
import { isJSONparsable } from '@/foundation/helper/values';
import { deviceStore } from '@/platform/deviceStore';
import type { CatalogueProduct } from '../product/catalogueProduct';

export type ProductSort = Pick<SortChoice, 'icon' | 'field' | 'order' | 'str'>;

export const sortProducts = (products: readonly CatalogueProduct[], { field, order, str }: ProductSort) =>
  baseSortOrOrderBy(products, field, order, str);

/** Tiles or rows, and their order: the customer's choice for all lists of products. */
export const useListLook = () => {
  const [isGrid, setGrid] = useState(() => deviceStore.get(PREF_PRODUCT_LAYOUT) === PREF_PRODUCT_GRID);
  const [sort, setSort] = useState<ProductSort>(
    () =>
      (isJSONparsable(deviceStore.get(PREF_PRODUCT_SORTTYPE)) as ProductSort | false) || PREF_DEF_SORTTYPE,
  );
  return {
    isGrid,
    sort,
    changeLayout: (): void => {
      deviceStore.set(PREF_PRODUCT_LAYOUT, isGrid ? PREF_PRODUCT_LIST : PREF_PRODUCT_GRID);
      setGrid(!isGrid);
    },
    chooseSort: async (): Promise<void> => {
      const chosen = await sortItemSelfOrder();
      if (!chosen) return;
      deviceStore.set(PREF_PRODUCT_SORTTYPE, JSON.stringify(chosen));
      setSort(chosen);
    },
  };
};
