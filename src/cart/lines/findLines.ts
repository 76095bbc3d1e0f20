import { remarkText } from '@/documents/lines/remark';
import type { CartListObj } from '@/documents/records';
import { JString } from '@/foundation/JString';

type Texts = readonly (string | null)[];

/** Whether one of the texts contains all words, in any order and case. */
const holds = (texts: Texts, words: readonly string[]): boolean =>
  texts.some((text) => new JString(text ?? '').searchTokens(words, true));

/** The lines that match a search, also by their members. Without words, all lines match. */
export const findLines = (lines: readonly CartListObj[], search: string): readonly CartListObj[] => {
  const words = search.split(/\s+/).filter((word) => word !== '');
  if (words.length === 0) return lines;
  return lines.filter(
    ({ product_code, product_name, product_desc, salesperson_remark, children }) =>
      holds([product_code, product_name, product_desc, remarkText(salesperson_remark)], words) ||
      children.some((child) => holds([child.child_code, child.child_name, child.child_remark], words)),
  );
};
