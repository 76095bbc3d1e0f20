import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import type { LoadedLine } from '@/documents/records';
import { FOC } from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { percentText } from '@/foundation/discounts/percentages';
import { withoutSign } from '@/foundation/helper/moneyTexts';

/** Discounts and types of lines, as PDFs show them. */

export type Child = LoadedLine['children'][number];

/** Chained percentages are shown as percentages, whatever the line's discount method is. */
export const lineDiscount = (line: LoadedLine): string => {
  const { form, text } = discountKind();
  return form === 'percentages'
    ? percentText([line.discount_1, line.discount_2, line.discount_3])
    : text(line);
};

export const childDiscount = (line: LoadedLine, child: Child): string => {
  const { child_disc_1, child_disc_2, child_disc_3 } = child;
  if (!takesMoneyOffMembers(line)) return percentText([child_disc_1, child_disc_2, child_disc_3]);
  return child_disc_1 ? withoutSign(child_disc_1) : '';
};

export const isFree = (remark: string | null | undefined): boolean =>
  (remark ?? '').replace(/\s/g, '').toUpperCase() === FOC;

/** Whether the line is a package or group, whose members carry the prices. A line with free goods isn't. */
export const isParent = ({ children }: LoadedLine): boolean =>
  children.length > 0 && !children.some((child) => isFree(child.child_remark));

/** The lines in the sort order of a PDF setting, such as "@pdf:sortNameAsc". */
export const sorted = (lines: readonly LoadedLine[], order: string): readonly LoadedLine[] => {
  const field = /Name/.test(order) ? 'product_name' : 'product_code';
  const [, direction] = /^@pdf:sort(?:Name|Code)(Asc|Desc)$/.exec(order) ?? [];
  if (!direction) return lines;
  const textOf = (line: LoadedLine): string => line[field] ?? '';
  const sign = direction === 'Asc' ? 1 : -1;
  return [...lines].sort(
    (one, other) => sign * (Number(textOf(one) > textOf(other)) - Number(textOf(one) < textOf(other))),
  );
};
