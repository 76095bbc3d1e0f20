import { PREF_CART_INFO_CRITERIA, PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { type Preference, rowsOf } from '../access/preferenceRows';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore } from '../schema/tables';

/** Which fields of a product the salesperson searches, and which he sees on a cart line. */

export const chosenFields = (db: CompanyStore, pref_name: string): Preference | undefined =>
  rowsOf(db, activeSalesperson()).where({ pref_name, pref_active: true }).first();

const fieldsIn = (db: CompanyStore, list: string): string[] => {
  const fields = chosenFields(db, list)?.pref_list ?? [];
  return fields.length > 0 ? fields : ['product_name'];
};

const fieldsOf = (list: string): Promise<string[]> =>
  withCompanyDB((db) => fieldsIn(db, list), ['product_name']);

export const cartFields = (db: CompanyStore): string[] => fieldsIn(db, PREF_CART_INFO_CRITERIA);
export const find_fields_for_search = (): Promise<string[]> => fieldsOf(PREF_SEARCH_CRITERIA);
export const find_fields_for_cart = (): Promise<string[]> => fieldsOf(PREF_CART_INFO_CRITERIA);

/** The search fields as the product search takes them; nothing when none were chosen. */
export const getSettingPref = (): Promise<Preference | undefined> =>
  withCompanyDB((db) => chosenFields(db, PREF_SEARCH_CRITERIA), undefined);
