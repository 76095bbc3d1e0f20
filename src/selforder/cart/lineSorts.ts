import { choose } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { LineSort } from '@/storage/readers/arrangedLines';

const SORTS = [
  ['p_name_asc', { field: 'product_name' }],
  ['p_name_desc', { field: 'product_name', descending: true }],
  ['p_code_asc', { field: 'product_code' }],
  ['p_code_desc', { field: 'product_code', descending: true }],
  ['remark_asc', { field: 'salesperson_remark' }],
  ['remark_desc', { field: 'salesperson_remark', descending: true }],
  ['reset_title', undefined],
] as const;

/**
 * Asks how to sort the cart. Returns null when the customer cancels; `sort` is `undefined` for the order of
 * entry.
 */
export const chooseLineSort = (
  current: LineSort | undefined,
): Promise<{ readonly sort: LineSort | undefined } | null> => {
  const texts = currentLanguage.language();
  const options = SORTS.map(([text, sort]) => ({ text: texts[text], sort, isCurrent: sort === current }));
  return choose(texts.sort_product, options);
};
