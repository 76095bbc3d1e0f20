/*
 * Supplies the warehouse search with its placeholder and its filter, which ignores case and keeps
 * the order of the list.
 */
import { withStraightQuotes } from '@/foundation/helper/text';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { Warehouse } from '@/storage/readers/ownWarehouses';

const own = {
  en: { search: 'Search by warehouse...' },
  zh: { search: '按仓库搜索...' },
} as const;

export const searchHint = (): string => inCurrentLanguage(own).search;

/** Filters by name or code; an empty text matches all. */
export const findWarehouses = <W extends Pick<Warehouse, 'wh_name' | 'wh_code'>>(
  warehouses: readonly W[],
  query: string,
): readonly W[] => {
  // Only the query has its quotes straightened and both sides are lowercased, so "a0" finds "A01".
  // A missing name or code just doesn't match.
  const sought = withStraightQuotes(query).toLowerCase();
  return warehouses.filter(({ wh_name, wh_code }) =>
    [wh_name, wh_code].some((text) => text?.toLowerCase().includes(sought)),
  );
};
