import { PREF_LIST_PRICE, PREF_SPECIAL_PRICE } from '@/foundation/constants/preferenceValues';
import { numberOnly, trimCurrency } from '@/foundation/helper/moneyTexts';
import { type Amount, fixed } from '@/foundation/helper/numbers';
import { hasPrice, pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { Row } from '@/storage/schema/tables';
import { type DiscountFields, offeredDiscounts } from './discountFields';
import { tierFor, tierPrice, unitOf } from './specialPriceTiers';

/** Selects the initial price of a line. */

export interface PriorityPriceCandidate {
  readonly price_type: string;
  readonly price: Amount;
  /** The unit of the price; empty if it applies to all. */
  readonly uom_name: string;
  /** The price's own discounts. If missing, the customer's usual discounts apply. */
  readonly discounts?: DiscountFields;
  /** The minimum quantity for a special price. */
  readonly quantity?: number | null;
}

export const priceOf = ({ price }: PriorityPriceCandidate): number => Number(numberOnly(price)) || 0;

/** Formats a price for input fields. */
export const priceText = (candidate: PriorityPriceCandidate): string =>
  trimCurrency(fixed(priceOf(candidate)));

/** Converts a special price, including its unit and discounts. */
export const offerCandidate = (offer: SpecialPrice): PriorityPriceCandidate => ({
  price_type: PREF_SPECIAL_PRICE,
  price: tierPrice(offer),
  uom_name: unitOf(offer),
  discounts: offeredDiscounts(offer),
  quantity: offer.quantity,
});

/**
 * Returns the list price and special price for this unit and quantity. If there is no special price for the
 * unit, one for another unit is used.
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
 * Returns the first available price in the salesperson's order, or the last one if all are zero. If `unit` is
 * given, only prices for that unit count.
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
