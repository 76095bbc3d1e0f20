import { NO, NOT_EXIST } from '@/foundation/constants/values';
import { dateInRange } from '@/foundation/helper/dates';
import { type FeatureFlags, isOn } from '@/foundation/state/flags';
import type { Row } from '../schema/tables';

/** Selects the special prices that apply to a customer and a quantity. */

export type SpecialPrice = Row<'product_special_price'>;

export interface Buyer {
  /** "-1" if no customer is selected. */
  readonly customer: string;
  /** The customer's price category; "" if there is none. */
  readonly category: string;
}

const isSame = (one: string | null, other: string): boolean => one?.toLowerCase() === other.toLowerCase();

const ofCustomer = (rows: readonly SpecialPrice[], { customer }: Buyer): SpecialPrice[] =>
  rows.filter((row) => isSame(row.cust_code, customer));

const ofCategory = (rows: readonly SpecialPrice[], { category }: Buyer): SpecialPrice[] =>
  category === '' ? [] : rows.filter((row) => isSame(row.price_cat, category));

const firstWithRows = (...lists: readonly SpecialPrice[][]): SpecialPrice[] =>
  lists.find((list) => list.length > 0) ?? [];

export const isForEverybody = (row: SpecialPrice): boolean => !row.cust_code?.trim();

/** "0" means that special prices don't depend on the customer. An unset flag does not. */
const isForAnyCustomer = (flags: FeatureFlags): boolean => String(flags.app_special_price_cust) === NO;

const byRemarkAndPrice = (one: SpecialPrice, other: SpecialPrice): number => {
  const [remark, otherRemark] = [one.price_remark ?? '', other.price_remark ?? ''];
  if (remark !== otherRemark) return remark < otherRemark ? -1 : 1;
  return (one.product_price ?? 0) - (other.product_price ?? 0);
};

interface Wanted extends Buyer {
  readonly productCode: string;
  /** Where prices don't depend on the customer, ignore those for a specific one. */
  readonly generalOnly: boolean;
}

/** Lists of a product's special prices for a document's customer, in order of preference. */
const listsFor = (
  rows: readonly SpecialPrice[],
  { productCode, generalOnly, ...buyer }: Wanted,
  flags: FeatureFlags,
): SpecialPrice[][] => {
  if (isOn(flags.app_either_one)) {
    const exact = rows.filter((row) => row.product_code === productCode);
    const own = exact.filter((row) => row.cust_code && row.cust_code === buyer.customer);
    return [own, exact.filter((row) => !row.cust_code)];
  }
  const sorted = [...rows].sort(byRemarkAndPrice);
  if (isForAnyCustomer(flags)) return [generalOnly ? sorted.filter(isForEverybody) : sorted];
  if (buyer.category === '') return [];
  const lists = [ofCategory(sorted, buyer), ofCustomer(sorted, buyer)];
  return isOn(flags.first_priority_cust) ? lists.reverse() : lists;
};

/** The first list that has rows, whatever their dates. */
export const candidates = (...wanted: Parameters<typeof listsFor>): SpecialPrice[] =>
  firstWithRows(...listsFor(...wanted));

/** The category's prices take precedence over the customer's own. */
export const categoryCandidates = (rows: readonly SpecialPrice[], buyer: Buyer): SpecialPrice[] =>
  firstWithRows(ofCategory(rows, buyer), ofCustomer(rows, buyer));

/** Like `candidates`, for an item group. */
export const groupCandidates = (
  rows: readonly SpecialPrice[],
  buyer: Buyer,
  flags: FeatureFlags,
): readonly SpecialPrice[] => {
  if (buyer.customer !== NOT_EXIST) return categoryCandidates(rows, buyer);
  return isForAnyCustomer(flags) ? rows : [];
};

/** Some rows contain only discounts, which apply to any price. */
export const hasPrice = ({ product_price }: SpecialPrice): boolean => Boolean(product_price);

export const isInForce = ({ date_from, date_to }: SpecialPrice): boolean =>
  dateInRange({ from: date_from, to: date_to }, true);

/** Like `candidates`. If none of them is valid today, the valid prices of the next list follow. */
export const offersFor = (...wanted: Parameters<typeof listsFor>): SpecialPrice[] => {
  const [chosen = [], next = []] = listsFor(...wanted).filter((list) => list.length > 0);
  return chosen.some(isInForce) ? chosen : [...chosen, ...next.filter(isInForce)];
};

/** Currently valid prices whose discounts apply to new lines. `pickTier` selects the one for a quantity. */
export const defaultDiscounts = (
  rows: readonly SpecialPrice[],
  buyer: Buyer,
  flags: FeatureFlags,
): SpecialPrice[] => {
  if (buyer.customer === NOT_EXIST) return [];
  const own = isOn(flags.first_priority_cust) ? ofCustomer(rows, buyer) : ofCategory(rows, buyer);
  return own.filter(isInForce);
};

/** Quantities that exceed a tier by more than this don't match it. */
const FARTHEST = 999_999;

/** The currently valid price with the highest quantity that is reached; the first of equal ones. */
export const pickTier = (rows: readonly SpecialPrice[], quantity: number): SpecialPrice | undefined => {
  let picked: SpecialPrice | undefined;
  let nearest = FARTHEST;
  for (const row of rows) {
    const distance = quantity - (row.quantity ?? 0);
    if (distance < 0 || distance >= nearest) continue;
    if (!isInForce(row)) continue;
    picked = row;
    nearest = distance;
  }
  return picked;
};
