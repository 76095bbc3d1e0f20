import { chosenCustomer } from '@/documents/chosenCustomer';
import {
  KEY_DEFAULT_WAREHOUSE,
  KEY_WAREHOUSE_INVT,
  PREF_ONLINE_SEARCH,
  PREF_PRODUCT_LAYOUT,
  PREF_SEARCH_CRITERIA,
  PREF_SEARCH_HIGHTLIGHT,
  PREF_SEARCH_OPT,
  PREF_SEARCH_SORT,
  PREF_SHOW_MIN_PRICE,
  PREF_SHOW_STD_PRICE,
} from '@/foundation/constants/keys';
import {
  PREF_PRODUCT_GRID,
  PREF_PRODUCT_LIST,
  PREF_SEARCH_OPT_UDF,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_SORT_DEF,
  PREF_SHOW_MIN_PRICE_ALWAYS,
  PREF_SHOW_STD_PRICE_ALWAYS,
} from '@/foundation/constants/preferenceValues';
import { CREDIT, NO, NOT_EXIST, YES } from '@/foundation/constants/values';
import { isJSONparsable, OK } from '@/foundation/helper/values';
import { type FlagValue, flags, isOn, listOf } from '@/foundation/state/flags';
import { isObject, isString } from '@/foundation/TypeChecks';
import { deviceStore } from '@/platform/deviceStore';
import { prefValues } from '@/storage/access/preferenceRows';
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
  return deviceStore.get(PREF_SHOW_MIN_PRICE) || PREF_SHOW_MIN_PRICE_ALWAYS;
};

/** The field in which searched words stand out: the user's choice, else the office's. */
export const highlightedField = (chosen: string): string =>
  chosen || (OK(flags.app_search_highlight) ? String(flags.app_search_highlight) : PREF_SEARCH_PNAME);

/** Rows or cards: what a tap on the layout button brings. */
export const otherLayout = (layout: string): string =>
  layout === PREF_PRODUCT_GRID ? PREF_PRODUCT_LIST : PREF_PRODUCT_GRID;

/** What the search for a document goes by, and how its results look; with a category, only in that. */
export const searchSettings = (db: CompanyStore, type: string, mode: string, category?: number) => {
  const owner = activeSalesperson();
  const stored = prefValues(db, owner, [
    KEY_DEFAULT_WAREHOUSE,
    KEY_WAREHOUSE_INVT,
    PREF_ONLINE_SEARCH,
    PREF_PRODUCT_LAYOUT,
    PREF_SEARCH_HIGHTLIGHT,
    PREF_SEARCH_OPT,
    PREF_SEARCH_SORT,
  ]);
  const chosen = (key: string): string => {
    const value = stored[key] ?? '';
    return value === NOT_EXIST ? '' : value;
  };
  const customer = chosenCustomer(db, type, mode, owner);
  const isRestricted = type === CREDIT && isOn(flags.app_credit_note_restrict) && category === undefined;
  const filter = saidFor(type, flags.app_product_search);
  return {
    fields: chosenFields(db, PREF_SEARCH_CRITERIA)?.pref_list ?? [],
    highlight: highlightedField(chosen(PREF_SEARCH_HIGHTLIGHT)),
    sort: chosen(PREF_SEARCH_SORT) || PREF_SEARCH_SORT_DEF,
    layout: chosen(PREF_PRODUCT_LAYOUT) || PREF_PRODUCT_LIST,
    asksOnline: chosen(PREF_ONLINE_SEARCH) === YES,
    /** The default one; products are shown with the stock of the others only when there is one. */
    warehouse: chosen(KEY_DEFAULT_WAREHOUSE),
    shownWarehouses: listOf(isJSONparsable(stored[KEY_WAREHOUSE_INVT])),
    onlyInStock: String(saidFor(type, flags.app_wh_filter)) === YES,
    /** The back office's own condition. */
    filter: isString(filter) ? filter : '',
    udfFields: chosen(PREF_SEARCH_OPT) === PREF_SEARCH_OPT_UDF ? readUdfFields(flags.app_search_udf) : [],
    customer,
    category,
    /** All that a credit note to the customer may hold, where that is restricted. */
    returnable: isRestricted ? templateProducts(db, customer.cust_code).all() : undefined,
    stdPrice: deviceStore.get(PREF_SHOW_STD_PRICE) || PREF_SHOW_STD_PRICE_ALWAYS,
    minPrice: minPriceMode(),
  };
};

export type SearchSettings = ReturnType<typeof searchSettings>;
