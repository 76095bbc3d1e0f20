import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import type { LoadedLine } from '@/documents/records';
import { API_DiscountPercentType, FOC } from '@/foundation/constants/values';
import { discountKind } from '@/foundation/helper/lineTotals';
import { flags, isOn, runtime } from '@/foundation/state/flags';

/** What PDFs say of a line's discounts, and what kind of line it is. */

export type Child = LoadedLine['children'][number];

/** "10%+5%"; "" when nothing is taken off. */
const percents = (discounts: readonly (number | null | undefined)[]): string => {
  const text = discounts
    .map((discount) => `${discount || 0}%`)
    .join('+')
    .replaceAll('+0%', '');
  return text === '0%' ? '' : text;
};

export const lineDiscount = (line: LoadedLine): string => {
  const { discount_1, discount_2, discount_3, discount_method } = line;
  if (discountKind() === 'three') return percents([discount_1, discount_2, discount_3]);
  if (discount_method === API_DiscountPercentType) return percents([discount_1]);
  return discount_1 ? `${runtime.currency ?? ''}${discount_1}` : '';
};

/** "10%+5" without the parts that take nothing off. */
export const mixedDiscount = (line: LoadedLine): string | undefined =>
  line.mix_discount && isOn(flags.app_mix_discount)
    ? line.mix_discount
        .split('+')
        .filter((part) => Number.parseFloat(part) !== 0)
        .join('+')
    : undefined;

export const childDiscount = (line: LoadedLine, child: Child): string => {
  const { child_disc_1, child_disc_2, child_disc_3 } = child;
  if (!takesMoneyOffMembers(line)) return percents([child_disc_1, child_disc_2, child_disc_3]);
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
  return lines.toSorted(
    (one, other) => sign * (Number(textOf(one) > textOf(other)) - Number(textOf(one) < textOf(other))),
  );
};
