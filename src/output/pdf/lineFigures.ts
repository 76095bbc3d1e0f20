import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import type { LoadedLine } from '@/documents/records';
import { FOC } from '@/foundation/constants/values';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { discountKind } from '@/foundation/discounts/kinds';
import { percentText } from '@/foundation/discounts/percentages';
import { withoutSign } from '@/foundation/helper/moneyTexts';

/** Discounts and types of lines, as PDFs show them. */

export type Child = LoadedLine['children'][number];

const inOwnText = (line: LoadedLine): string => discountKind().text(line);

const DISCOUNTS: Readonly<Record<DiscountForm, (line: LoadedLine) => string>> = {
  value: inOwnText,
  // Chained percentages are shown as percentages, whatever the line's discount method is.
  percentages: ({ discount_1, discount_2, discount_3 }) => percentText([discount_1, discount_2, discount_3]),
  text: inOwnText,
};

export const lineDiscount = (line: LoadedLine): string => DISCOUNTS[discountKind().form](line);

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
