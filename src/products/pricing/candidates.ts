import { PREF_LIST_PRICE, PREF_SPECIAL_PRICE } from '@/foundation/constants/preferenceValues';
import { numberOnly, trimCurrency } from '@/foundation/helper/moneyTexts';
import { type Amount, fixed } from '@/foundation/helper/numbers';
import { hasPrice, pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { Row } from '@/storage/schema/tables';
import { type DiscountFields, offeredDiscounts } from './discountFields';
import { tierFor, tierPrice, unitOf } from './tiers';

/** Which of several prices a line starts with. */

export interface PriorityPriceCandidate {
  /** `PREF_LIST_PRICE`, `PREF_SPECIAL_PRICE` or `PREF_HISTORY_PRICE`. */
  readonly price_type: string;
  readonly price: Amount;
  /** The unit that the price is for; empty for any. */
  readonly uom_name: string;
  /** What it is offered with; none where the customer's usual discounts go with it. */
  readonly discounts?: DiscountFields;
  /** From how many on a special price holds. */
  readonly quantity?: number | null;
}

export const priceOf = ({ price }: PriorityPriceCandidate): number => Number(numberOnly(price)) || 0;

/** As price fields show it. */
export const priceText = (candidate: PriorityPriceCandidate): string =>
  trimCurrency(fixed(priceOf(candidate)));

/** A special price with its own unit and discounts. */
export const offerCandidate = (offer: SpecialPrice): PriorityPriceCandidate => ({
  price_type: PREF_SPECIAL_PRICE,
  price: tierPrice(offer),
  uom_name: unitOf(offer),
  discounts: offeredDiscounts(offer),
  quantity: offer.quantity,
});

/**
 * What so many of a unit cost by the price list and by the special prices, of which one for another unit
 * counts when there is none for this.
 */
export const pricesNow = (
  units: readonly Row<'product_uom_price_table'>[],
  offers: readonly SpecialPrice[],
  unit: string,
  quantity = 1,
): PriorityPriceCandidate[] => {
  const listed = unitNamed(units, unit);
  const priced = offers.filter(hasPrice);
  const offer = tierFor(priced, quantity, unit) ?? pickTier(priced, quantity);
  return [
    { price_type: PREF_LIST_PRICE, price: listed?.product_std_price ?? 0, uom_name: unit },
    ...(offer ? [offerCandidate(offer)] : []),
  ];
};

/**
 * The first kind of price, in the salesperson's order, that there is; when all are zero, the last one.
 * With a unit, only prices for that unit count.
 */
export const findBestPriorityPrice = (
  candidates: readonly PriorityPriceCandidate[],
  priority: readonly string[],
  unit?: string,
): PriorityPriceCandidate | undefined => {
  const fitting = candidates.filter(
    ({ uom_name }) => unit === undefined || uom_name === '' || isSameUnit(uom_name, unit),
  );
  const ranked = priority.flatMap((type) => fitting.find(({ price_type }) => price_type === type) ?? []);
  return ranked.find((candidate) => priceOf(candidate) !== 0) ?? ranked.at(-1);
};
