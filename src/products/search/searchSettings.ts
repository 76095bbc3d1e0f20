import { chosenCustomer } from '@/documents/chosenCustomer';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import {
  PREF_PRODUCT_GRID,
  PREF_PRODUCT_LIST,
  PREF_SEARCH_OPT_UDF,
  PREF_SEARCH_PNAME,
} from '@/foundation/constants/preferenceValues';
import { CREDIT, NO, YES } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { OK } from '@/foundation/helper/values';
import { type FlagValue, flags, isOn, listOf } from '@/foundation/state/flags';
import { isObject, isString } from '@/foundation/TypeChecks';
import { readPreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';
import { templateProducts } from '@/storage/readers/documentTemplates';
import { chosenFields } from '@/storage/readers/productFields';
import type { CompanyStore } from '@/storage/schema/tables';
import { readUdfFields } from './udfSearch';

/** What a flag says for one type of document. */
const saidFor = (type: string, flag: FlagValue | undefined): unknown =>
  isObject(flag) ? (flag as Readonly<Record<string, unknown>>)[type] : undefined;

/** Whether people see it always, on a tap or never (`NO`). */
export const minPriceMode = (): string => {
  if (!isOn(flags.app_showmin_price ?? YES)) return NO;
  return readPreference('minPrice');
};

/** The field in which searched words stand out: the user's choice, else the office's. */
export const highlightedField = (chosen: string | undefined): string =>
  chosen || (OK(flags.app_search_highlight) ? String(flags.app_search_highlight) : PREF_SEARCH_PNAME);

/** Rows or cards: what a tap on the layout button brings. */
export const otherLayout = (layout: string): string =>
  layout === PREF_PRODUCT_GRID ? PREF_PRODUCT_LIST : PREF_PRODUCT_GRID;

/** What the search for a document goes by, and how its results look; with a category, only in that. */
export const searchSettings = (db: CompanyStore, type: string, mode: string, category?: number) => {
  const owner = activeSalesperson();
  const customer = chosenCustomer(db, type, mode, owner);
  const isRestricted = type === CREDIT && isOn(flags.app_credit_note_restrict) && category === undefined;
  const filter = saidFor(type, flags.app_product_search);
  return {
    fields: chosenFields(db, PREF_SEARCH_CRITERIA)?.pref_list ?? [],
    highlight: highlightedField(readPreference('searchHighlight', db)),
    sort: readPreference('searchSort', db),
    layout: readPreference('productLayout', db),
    asksOnline: readPreference('searchesOnline', db),
    /** The default one; products are shown with the stock of the others only when there is one. */
    warehouse: readPreference('warehouse', db) ?? '',
    shownWarehouses: listOf(parseJson(readPreference('shownWarehouses', db))),
    onlyInStock: String(saidFor(type, flags.app_wh_filter)) === YES,
    /** The back office's own condition. */
    filter: isString(filter) ? filter : '',
    udfFields:
      readPreference('searchMethod', db) === PREF_SEARCH_OPT_UDF ? readUdfFields(flags.app_search_udf) : [],
    customer,
    category,
    /** All that a credit note to the customer may hold, where that is restricted. */
    returnable: isRestricted ? templateProducts(db, customer.cust_code).all() : undefined,
    stdPrice: readPreference('stdPrice'),
    minPrice: minPriceMode(),
  };
};

export type SearchSettings = ReturnType<typeof searchSettings>;
