import { flags } from '@/foundation/state/flags';
import type { CompanyStore } from '../schema/tables';
import { specialPrices } from './priceRows';
import { type Buyer, candidates, groupCandidates, pickTier, type SpecialPrice } from './specialPrice';

/** Prices for the customer chosen on the current document. */

/** Every special price that the buyer may get, also those out of date or above any quantity. */
export const offeredPrices = (
  db: CompanyStore,
  productCode: string,
  buyer: Buyer,
  generalOnly: boolean,
): SpecialPrice[] =>
  candidates(specialPrices(db, productCode).all(), { ...buyer, productCode, generalOnly }, flags);

/** The special price of an item group: its quantity is its number of members. */
export const groupPrice = (
  db: CompanyStore,
  groupCode: string,
  members: number,
  buyer: Buyer,
): SpecialPrice | undefined =>
  pickTier(groupCandidates(specialPrices(db, groupCode).all(), buyer, flags), members);
