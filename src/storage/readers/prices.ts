import { flags } from '@/foundation/state/flags';
import type { CompanyStore } from '../schema/tables';
import { specialPrices } from './priceRows';
import { type Buyer, candidates, groupCandidates, pickTier, type SpecialPrice } from './specialPrice';

/** Special prices for the customer of the current document. */

/** All special prices for the buyer, including expired ones and those for larger quantities. */
export const offeredPrices = (
  db: CompanyStore,
  productCode: string,
  buyer: Buyer,
  generalOnly: boolean,
): SpecialPrice[] =>
  candidates(specialPrices(db, productCode).all(), { ...buyer, productCode, generalOnly }, flags);

/** The special price of an item group. Its number of products counts as the quantity. */
export const groupPrice = (
  db: CompanyStore,
  groupCode: string,
  members: number,
  buyer: Buyer,
): SpecialPrice | undefined =>
  pickTier(groupCandidates(specialPrices(db, groupCode).all(), buyer, flags), members);
