import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import type { LoadedLine } from '@/documents/records';
import { FOC } from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { percentText } from '@/foundation/discounts/percentages';
import { runtime } from '@/foundation/state/flags';

/** What PDFs say of a line's discounts, and what kind of line it is. */

export type Child = LoadedLine['children'][number];

/** Percentages in turn stay percentages, whatever the line's method says. */
export const lineDiscount = (line: LoadedLine): string => {
  const { form, text } = discountKind();
  return form === 'percentages'
    ? percentText([line.discount_1, line.discount_2, line.discount_3])
    : text(line);
};

export const childDiscount = (line: LoadedLine, child: Child): string => {
  const { child_disc_1, child_disc_2, child_disc_3 } = child;
  if (!takesMoneyOffMembers(line)) return percentText([child_disc_1, child_disc_2, child_disc_3]);
  return child_disc_1 ? `${runtime.currency ?? ''}${child_disc_1}` : '';
};

export const isFree = (remark: string | null | undefined): boolean =>
  (remark ?? '').replace(/\s/g, '').toUpperCase() === FOC;

/** A package or group: its members say what it costs. One with free goods is a line like any other. */
export const isParent = ({ children }: LoadedLine): boolean =>
  children.length > 0 && !children.some((child) => isFree(child.child_remark));

/** In which order the office's templates list the lines. */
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
