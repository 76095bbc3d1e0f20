import { flags } from '@/foundation/state/flags';
import type { CompanyStore } from '../schema/tables';
import { specialPrices } from './priceRows';
import { type Buyer, groupCandidates, pickTier, type SpecialPrice } from './specialPrice';

/** The special price of an item group. Its number of products counts as the quantity. */
export const groupPrice = (
  db: CompanyStore,
  groupCode: string,
  members: number,
  buyer: Buyer,
): SpecialPrice | undefined =>
  pickTier(groupCandidates(specialPrices(db, groupCode).all(), buyer, flags), members);
