import { CASH, CONSIGNMENT, CREDIT, INVOICE, PAYMENT, QUOTATION, SALES, YES } from '../constants/values';
import { flags, listOf } from './flags';

/** What the back office forbids, for a type of document or for the whole app. */

/** The entries of a parsed setting, when it is a record or list. */
const entriesOf = (setting: unknown): ReadonlyMap<string, unknown> | undefined =>
  typeof setting === 'object' && setting !== null ? new Map(Object.entries(setting)) : undefined;

/** One of these among its keys makes a restriction table keyed by document type. */
const RESTRICTED_TYPES = [SALES, CASH, CONSIGNMENT, CREDIT, QUOTATION, INVOICE, 'settings', PAYMENT];

/** As the back office sent it; may be absent even when a list is asked for. */
export const restrictionOf = (documentType: string, name: string, asList = false): unknown => {
  const none = asList ? [] : false;
  const table = entriesOf(flags.app_restrictions);
  if (!table) return none;
  if (!RESTRICTED_TYPES.some((type) => table.has(type))) return table.get(name);
  if (table.has(documentType)) return entriesOf(table.get(documentType))?.get(name);
  return table.has(name) ? table.get(name) : none;
};

/** The same for work that has no document type: visits, stock takes and settings. */
export const generalRestriction = (name: string, asList = false): unknown =>
  entriesOf(flags.app_restrictions)?.get(name) || (asList ? [] : false);

type RestrictedPlace =
  'cart' | 'order_list' | 'payment_list' | 'fast_add' | 'add_product' | 'edit_product' | 'pdf';

export const rulesFor = (documentType: string) => ({
  /** Codes of what is hidden or forbidden in one place of the app. */
  restrictions: (place: RestrictedPlace): readonly string[] => listOf(restrictionOf(documentType, place)),
  allowsZeroPrices: String(entriesOf(flags.app_zero_price)?.get(documentType)) !== YES,
});
