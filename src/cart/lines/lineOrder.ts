import type { CartListObj } from '@/documents/records';
import { SORT_CODE, SORT_NAME, SORT_REMARK } from '@/foundation/constants/values';
import { baseSortOrOrderBy, type SortOrder } from '@/foundation/helper/sort';
import { choose } from '@/foundation/messages';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';

const SORTS: readonly (readonly [TextKey, keyof CartListObj, SortOrder])[] = [
  ['p_name_asc', SORT_NAME, 'asc'],
  ['p_name_desc', SORT_NAME, 'desc'],
  ['p_code_asc', SORT_CODE, 'asc'],
  ['p_code_desc', SORT_CODE, 'desc'],
  ['remark_asc', SORT_REMARK, 'asc'],
  ['remark_desc', SORT_REMARK, 'desc'],
  // In the order of entry.
  ['reset_title', 'cart_id', 'asc'],
];

/** Asks how to sort the lines. Returns their ids in that order, or `undefined` when the user cancels. */
export const chooseLineOrder = async (
  lines: readonly CartListObj[],
  texts: Texts,
): Promise<number[] | undefined> => {
  const options = SORTS.map(([text, field, order]) => ({ text: texts[text], field, order }));
  const chosen = await choose(texts.sort_product, options);
  if (!chosen) return undefined;
  const { field, order } = chosen;
  return baseSortOrOrderBy(lines, field, order, field !== 'cart_id').map((line) => line.cart_id);
};
