/*
 * Turns a partly filled document header into a complete one. A missing date becomes today plus the
 * offset configured for the cart of the document type, and the other gaps get fixed defaults or
 * the usual warehouse from the store.
 */
import { Consignment_consign_num, EMPTY } from '@/foundation/constants/values';
import { getFormattedDate, getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { rulesFor } from '@/foundation/state/documentRules';
import { usualWarehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';
import type { DocumentHeader } from './workingDocument';

/** Number of days added to the date of a new document, for example 2 for "order_date+2". */
const daysAhead = (restrictions: readonly string[], date: 'order_date' | 'delivery_date'): number => {
  // The last matching entry wins. "order_date+2" leaves "2" after the plus sign; without an entry,
  // "" parses to NaN and `||` turns that into 0, so the date is today.
  const last = restrictions.findLast((entry) => entry.includes(`${date}+`)) ?? '';
  return Number.parseInt(last.slice(last.indexOf('+') + 1), 10) || 0;
};

const inDays = (days: number): Date => {
  const date = new Date();
  // `setDate` carries over the end of a month: 30 April plus 2 days gives 2 May.
  date.setDate(date.getDate() + days);
  return date;
};

/** Fills missing header fields with their defaults. */
export const completeHeader = (
  db: CompanyStore,
  documentType: string,
  entered: Partial<DocumentHeader>,
): DocumentHeader => {
  const restrictions = rulesFor(documentType).restrictions('cart');
  // Dates use `||`, so "" counts as missing, while the `??` fields keep an entered "". A warehouse
  // of null is kept too; only undefined is replaced.
  return {
    order_date:
      entered.order_date || getFormattedDateTime(inDays(daysAhead(restrictions, 'order_date')), true),
    order_delivery_date:
      entered.order_delivery_date || getFormattedDate(inDays(daysAhead(restrictions, 'delivery_date'))),
    order_delivery_note: (entered.order_delivery_note ?? EMPTY).toUpperCase(),
    order_remark: entered.order_remark ?? EMPTY,
    delivery_location: entered.delivery_location ?? EMPTY,
    consignment_type: entered.consignment_type ?? Consignment_consign_num,
    udf_fields: entered.udf_fields ?? [],
    warehouse: entered.warehouse === undefined ? usualWarehouse(db) : entered.warehouse,
  };
};
