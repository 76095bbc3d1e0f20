import { NO } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { chosenBuyer, specialPrices, unitPrices } from './priceRows';
import {
  type Buyer,
  candidates,
  defaultDiscounts,
  groupCandidates,
  pickTier,
  type SpecialPrice,
} from './specialPrice';

/** Prices for the customer chosen on the current document. */

interface SpecialPricePick {
  /** Code of the chosen customer; "-1" when none is chosen. */
  readonly customer: string;
  /** Every row the customer may get, also those out of date or above the quantity. */
  readonly priceList: readonly SpecialPrice[];
  /** Empty when no row holds for the quantity. */
  readonly selected: Partial<SpecialPrice>;
}

interface PriceDetails {
  /** One row per unit of measure. */
  readonly price: readonly Row<'product_uom_price_table'>[];
  /** Its discounts are those of a new line; empty when there is none. */
  readonly extraPrice: Partial<SpecialPrice>;
  readonly product: Row<'product_table'> | undefined;
}

/** Every special price that the buyer may get, also those out of date or above any quantity. */
export const offeredPrices = (
  db: CompanyStore,
  productCode: string,
  buyer: Buyer,
  generalOnly: boolean,
): SpecialPrice[] =>
  candidates(specialPrices(db, productCode).all(), { ...buyer, productCode, generalOnly }, flags);

/** "0" when no special price holds, unless the list is wanted all the same. */
export const getSpecialPriceV2 = (
  productCode: string,
  quantity: number,
  listWhenNone = false,
  generalOnly = false,
): Promise<SpecialPricePick | typeof NO> =>
  withCompanyDB<SpecialPricePick | typeof NO>((db) => {
    const buyer = chosenBuyer(db);
    const priceList = offeredPrices(db, productCode, buyer, generalOnly);
    const selected = pickTier(priceList, quantity);
    if (!selected && !listWhenNone) return NO;
    return { customer: buyer.customer, priceList, selected: selected ?? {} };
  }, NO);

/** The special price of an item group: its quantity is its number of members. */
export const groupPrice = (
  db: CompanyStore,
  groupCode: string,
  members: number,
  buyer = chosenBuyer(db),
): SpecialPrice | undefined =>
  pickTier(groupCandidates(specialPrices(db, groupCode).all(), buyer, flags), members);

export const getSpecialPrice = (productCode: string, quantity: number): Promise<SpecialPrice | typeof NO> =>
  withCompanyDB<SpecialPrice | typeof NO>((db) => groupPrice(db, productCode, quantity) ?? NO, NO);

export const getPriceDetailsByProductCode = (productCode: string): Promise<PriceDetails> =>
  withCompanyDB<PriceDetails>(
    (db) => ({
      price: unitPrices(db, productCode),
      extraPrice:
        pickTier(defaultDiscounts(specialPrices(db, productCode).all(), chosenBuyer(db), flags), 1) ?? {},
      product: db.get('product_table', productCode),
    }),
    { price: [], extraPrice: {}, product: undefined },
  );
