import { API_DiscountMoneyType, TAG_CATALOG, TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { calculate, netAmount } from '@/foundation/helper/lineTotals';
import { cashify, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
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

/** A package, group or catalogue line is the sum of the members that it carries. */
export const hasMembers = ({ parent }: Pick<Line, 'parent'>): boolean => TAGS_WITH_MEMBERS.includes(parent);

export const lengthOf = (line: Partial<Pick<Goods, 'unit_length'>>): UnitLength | null =>
  (parseJson(line.unit_length) || null) as UnitLength | null;

/** Before discount and tax. */
export const grossAmount = (line: Partial<Goods>): number =>
  calculate(line.quantity, line.unit_price, undefined, 0, true, lengthOf(line));

/** Money off takes an amount down to nothing, never below. */
const notBelowZero = (amount: number, gross: number): number => (gross < 0 ? amount : Math.max(amount, 0));

/**
 * What a line costs with its own discounts, wherever it is shown, stored or sent. Those of a package are
 * in its members' totals.
 */
export const lineAmount = (line: Line): number => {
  if (hasMembers(line)) return (line.unit_price ?? 0) * line.quantity;
  const amount = netAmount({ ...line, unit_length: lengthOf(line) }, line);
  return cashify(notBelowZero(amount, grossAmount(line)));
};

/** Whether the discount of a line's members is an amount of money; the catalogue knows percentages only. */
export const takesMoneyOffMembers = ({ parent }: Pick<Line, 'parent'>): boolean =>
  parent !== TAG_CATALOG && discountKind().form === 'value';

type Member = Pick<
  Row<'order_cart_child'>,
  'child_disc_1' | 'child_disc_2' | 'child_disc_3' | 'child_mix_discount'
> & {
  readonly quantity: number;
  readonly price: number;
  /** Where a line has one discount, that of a member is an amount of money unless this says otherwise. */
  readonly discount_method?: string;
};

/**
 * What a member of a package or group costs, with the company's tax as on any line; where a line has three
 * discounts, members carry none.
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
