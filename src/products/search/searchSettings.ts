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
import { hasContent } from '@/foundation/helper/values';
import { type FlagValue, flags, isOn, listOf } from '@/foundation/state/flags';
import { isObject, isString } from '@/foundation/TypeChecks';
import { readPreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';
import { templateProducts } from '@/storage/readers/documentTemplates';
import { usualWarehouse, usualWarehouseCode } from '@/storage/readers/ownWarehouses';
import { chosenFields } from '@/storage/readers/productFields';
import type { CompanyStore } from '@/storage/schema/tables';
import { readUdfFields } from './udfSearch';

/** Reads a flag that contains a value for each document type. */
const saidFor = (type: string, flag: FlagValue | undefined): unknown =>
  isObject(flag) ? (flag as Readonly<Record<string, unknown>>)[type] : undefined;

/** Whether minimum prices are always visible, shown on a tap, or never (`NO`). */
export const minPriceMode = (): string => {
  if (!isOn(flags.app_showmin_price ?? YES)) return NO;
  return readPreference('minPrice');
};

/** The field in which search words are highlighted: the user's choice, otherwise the company's. */
export const highlightedField = (chosen: string | undefined): string =>
  chosen || (hasContent(flags.app_search_highlight) ? String(flags.app_search_highlight) : PREF_SEARCH_PNAME);

/** The layout that a tap on the layout button switches to. */
export const otherLayout = (layout: string): string =>
  layout === PREF_PRODUCT_GRID ? PREF_PRODUCT_LIST : PREF_PRODUCT_GRID;

/** Settings for a search within a document. If `category` is given, only its products are found. */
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
    /** The default warehouse. Stock of other warehouses is shown only if there is one. */
    warehouse: usualWarehouseCode(db),
    warehouseName: usualWarehouse(db)?.wh_name || usualWarehouseCode(db),
    shownWarehouses: listOf(parseJson(readPreference('shownWarehouses', db))),
    onlyInStock: isOn(saidFor(type, flags.app_wh_filter)),
    /** A filter set by the back office. */
    filter: isString(filter) ? filter : '',
    udfFields:
      readPreference('searchMethod', db) === PREF_SEARCH_OPT_UDF ? readUdfFields(flags.app_search_udf) : [],
    customer,
    category,
    /** The only products that a restricted credit note to this customer can contain. */
    returnable: isRestricted ? templateProducts(db, customer.cust_code).all() : undefined,
    stdPrice: readPreference('stdPrice'),
    minPrice: minPriceMode(),
  };
};

export type SearchSettings = ReturnType<typeof searchSettings>;
