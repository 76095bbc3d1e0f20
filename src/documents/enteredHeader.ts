/*
 * Maps the header fields that users enter to order_table columns and back. enteredColumns prepares
 * a partial write, and enteredHeader rebuilds the header from the columns named in ENTERED. The
 * two must stay in step: the remark is escaped on the way in and unescaped on the way out,
 * udf_fields is kept as JSON text, and the single warehouse is kept as a list.
 */
import { EMPTY } from '@/foundation/constants/values';
import { escapeHtml, unescapeHtml } from '@/foundation/helper/html';
import { parseJson } from '@/foundation/helper/parseJson';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { UdfFields } from './fields/udf';
import type { Warehouse } from './records';
import type { DocumentHeader } from './workingDocument';

/** Document fields that users enter, and their columns. */

/** Stores only the code of a known warehouse, since its details may change. */
const warehouseRows = (db: CompanyStore, warehouse: Warehouse | null): Warehouse[] => {
  const wh_code = warehouse?.wh_code;
  if (!wh_code) return [];
  // A warehouse that the store doesn't know is kept whole, because its details couldn't be looked
  // up by code later.
  return [db.get('client_warehouse', wh_code) ? { wh_code } : warehouse];
};

/** Only the fields that are given. */
export const enteredColumns = (db: CompanyStore, entered: Partial<DocumentHeader>): Draft<'order_table'> => {
  const { order_date, order_delivery_date, order_delivery_note, order_remark } = entered;
  const { delivery_location, consignment_type, udf_fields, warehouse } = entered;
  // Undefined means not given and stays undefined, while null means cleared and becomes the
  // column's empty value: EMPTY, 0 or an empty list.
  return {
    order_date,
    order_delivery_date,
    order_delivery_note,
    order_remark: order_remark === undefined ? undefined : escapeHtml(order_remark),
    delivery_location: delivery_location === null ? EMPTY : delivery_location,
    consignment_type: consignment_type === null ? 0 : consignment_type,
    udf_values: udf_fields && JSON.stringify(udf_fields),
    warehouse: warehouse === undefined ? undefined : warehouseRows(db, warehouse),
  };
};

/** Returns no fields if the text can't be parsed. */
export const udfFieldsOf = (text: string | null): readonly UdfFields[] => {
  const fields: unknown = parseJson(text);
  // Text that parses to something other than a list, such as an object, also counts as no fields.
  return Array.isArray(fields) ? fields : [];
};

/** The columns that `enteredHeader` reads. */
export const ENTERED = [
  'order_date',
  'order_delivery_date',
  'order_delivery_note',
  'order_remark',
  'delivery_location',
  'consignment_type',
  'udf_values',
  'warehouse',
] as const;

/**
 * The parameter type is derived from ENTERED, so a column removed there stops this from compiling.
 * An empty warehouse list becomes null.
 */
export const enteredHeader = (
  document: Pick<Row<'order_table'>, (typeof ENTERED)[number]>,
): DocumentHeader => ({
  order_date: document.order_date,
  order_delivery_date: document.order_delivery_date,
  order_delivery_note: unescapeHtml(document.order_delivery_note),
  order_remark: unescapeHtml(document.order_remark),
  delivery_location: document.delivery_location,
  consignment_type: document.consignment_type,
  udf_fields: udfFieldsOf(document.udf_values),
  warehouse: document.warehouse[0] ?? null,
});
