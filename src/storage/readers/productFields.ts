/*
 * Reads the active salesperson's stored field selections by preference name. A missing selection
 * and an empty one both lead to the product name, so callers of the list functions always get at
 * least one field.
 */
import { PREF_CART_INFO_CRITERIA } from '@/foundation/constants/keys';
import { type Preference, rowsOf } from '../access/preferenceRows';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore } from '../schema/tables';

/** The product fields that the salesperson has selected for searches and for cart lines. */

export const chosenFields = (db: CompanyStore, pref_name: string): Preference | undefined =>
  rowsOf(db, activeSalesperson()).where({ pref_name, pref_active: true }).first();

export const fieldsIn = (db: CompanyStore, list: string): string[] => {
  const fields = chosenFields(db, list)?.pref_list ?? [];
  return fields.length > 0 ? fields : ['product_name'];
};

export const cartFields = (db: CompanyStore): string[] => fieldsIn(db, PREF_CART_INFO_CRITERIA);
