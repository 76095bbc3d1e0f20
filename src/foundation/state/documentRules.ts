import { CASH, CONSIGNMENT, CREDIT, INVOICE, PAYMENT, QUOTATION, SALES } from '../constants/values';
import { flags, isOn, listOf } from './flags';

/** Restrictions set by the back office, for a document type or the whole app. */

const tableIn = (setting: unknown): ReadonlyMap<string, unknown> | undefined =>
  typeof setting === 'object' && setting !== null ? new Map(Object.entries(setting)) : undefined;

/** If the table has one of these keys, it is organised by document type. */
const RESTRICTED_TYPES = [SALES, CASH, CONSIGNMENT, CREDIT, QUOTATION, INVOICE, 'settings', PAYMENT];

/** Returns the value as sent by the back office. It may be `undefined` even with `asList`. */
export const restrictionOf = (documentType: string, name: string, asList = false): unknown => {
  const none = asList ? [] : false;
  const table = tableIn(flags.app_restrictions);
  if (!table) return none;
  if (!RESTRICTED_TYPES.some((type) => table.has(type))) return table.get(name);
  if (table.has(documentType)) return tableIn(table.get(documentType))?.get(name);
  return table.has(name) ? table.get(name) : none;
};

/** Like `restrictionOf`, for visits, stock takes and settings, which have no document type. */
export const generalRestriction = (name: string, asList = false): unknown =>
  tableIn(flags.app_restrictions)?.get(name) || (asList ? [] : false);

type RestrictedPlace =
  'cart' | 'order_list' | 'payment_list' | 'fast_add' | 'add_product' | 'edit_product' | 'pdf';

export const rulesFor = (documentType: string) => ({
  /** Codes of the elements that are hidden or disabled there. */
  restrictions: (place: RestrictedPlace): readonly string[] => listOf(restrictionOf(documentType, place)),
  isPdfBlocked: listOf(flags.app_pdf_block).includes(documentType),
  allowsZeroPrices: !isOn(tableIn(flags.app_zero_price)?.get(documentType)),
});
