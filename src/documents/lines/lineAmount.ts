import { API_DiscountMoneyType, TAG_CATALOG, TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/values';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { discountKind, inPresentKind } from '@/foundation/discounts/kinds';
import { calculate, netAmount } from '@/foundation/helper/lineTotals';
import { roundedSubtotal, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import type { UnitLength } from '@/foundation/length/unitLength';
import type { Row } from '@/storage/schema/tables';

type Goods = Pick<Row<'order_cart_table'>, 'unit_length'> & {
  readonly quantity: number;
  readonly unit_price: number | null;
};

type Line = Goods &
  Pick<
    Row<'order_cart_table'>,
    'discount_1' | 'discount_2' | 'discount_3' | 'discount_method' | 'mix_discount' | 'parent'
  >;

const TAGS_WITH_MEMBERS: readonly (string | null)[] = [TAG_PACKAGE, TAG_GROUP, TAG_CATALOG];

/** Lines of packages, groups and catalogue groups are the sum of their members. */
export const hasMembers = ({ parent }: Pick<Line, 'parent'>): boolean => TAGS_WITH_MEMBERS.includes(parent);

export const lengthOf = (line: Partial<Pick<Goods, 'unit_length'>>): UnitLength | null =>
  (parseJson(line.unit_length) || null) as UnitLength | null;

/** Before discount and tax. */
export const grossAmount = (line: Partial<Goods>): number =>
  calculate(line.quantity, line.unit_price, undefined, 0, true, lengthOf(line));

/** Money off can't make a positive amount negative. */
const notBelowZero = (amount: number, gross: number): number => (gross < 0 ? amount : Math.max(amount, 0));

/**
 * The amount of a line after its own discounts, for display, storage and sending. Discounts of a package are
 * included in the totals of its members.
 */
export const lineAmount = (line: Line): number => {
  if (hasMembers(line)) return (line.unit_price ?? 0) * line.quantity;
  const gross = grossAmount(line);
  const amount = netAmount({ ...line, unit_length: lengthOf(line) }, inPresentKind(gross, line));
  return roundedSubtotal(notBelowZero(amount, gross));
};

/** Members have either an amount of money off or percentages. */
const MONEY_OFF_MEMBERS: Readonly<Record<DiscountForm, boolean>> = {
  value: true,
  percentages: false,
  text: false,
};

/** Whether members are discounted by an amount of money. The catalogue supports percentages only. */
export const takesMoneyOffMembers = ({ parent }: Pick<Line, 'parent'>): boolean =>
  parent !== TAG_CATALOG && MONEY_OFF_MEMBERS[discountKind().form];

type Member = Pick<
  Row<'order_cart_child'>,
  'child_disc_1' | 'child_disc_2' | 'child_disc_3' | 'child_mix_discount'
> & {
  readonly quantity: number;
  readonly price: number;
  /** Defaults to money off where lines have a single discount. */
  readonly discount_method?: string;
};

/**
 * The amount of a package or group member, including the company's tax as on other lines. No tax is added where lines have three percentages.
 */
export const memberAmount = (member: Member): number => {
  const { quantity, price } = member;
  const amount = netAmount(
    { unit_price: price, quantity },
    {
      discount_method: member.discount_method ?? API_DiscountMoneyType,
      discount_1: member.child_disc_1,
      discount_2: member.child_disc_2,
      discount_3: member.child_disc_3,
      mix_discount: member.child_mix_discount,
    },
    discountKind().form !== 'percentages',
  );
  return trimTrailingDecimal(notBelowZero(amount, quantity * price));
};
