/*
 * Reads cart lines, saved document lines and the projects, batches and serial numbers for them
 * from the active company's database. Each reader defined here gives `withCompanyDB` a fallback,
 * so callers get an empty list, or an undefined `udf`, when the database can't be opened. Cart
 * lines also depend on the current document type, which is read at the time of the query and not
 * passed in.
 */
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { withCompanyDB } from '@/storage/files/activeStore';
import {
  type CartLine,
  cartLines,
  type DocumentLine,
  documentLines,
  type LineSort,
} from '@/storage/readers/arrangedLines';
import type { CartExtra } from '@/storage/readers/cartExtras';
import { batchesOf, openProjects, serialNumbersOf } from '@/storage/readers/lineDetails';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Row } from '@/storage/schema/tables';

/** Lines of carts and saved documents, and the options for them. */

export { getCartExtra } from '@/storage/readers/cartExtras';

/**
 * Without a field there is no sort at all, so `descending` on its own has no effect.
 */
const sortBy = (field: string | undefined, descending: boolean): LineSort | undefined =>
  field ? { field, descending } : undefined;

/**
 * The id may be text such as '7', because it is converted before it is compared with the stored
 * number.
 */
export const getCartItemsForSalesperson = (
  salespersonId: Id,
  sortField?: keyof Row<'order_cart_table'>,
  descending = false,
): Promise<CartLine[]> =>
  withCompanyDB(
    (db) =>
      cartLines(db, currentDocumentType() ?? '', wholeNumber(salespersonId), sortBy(sortField, descending)),
    [],
  );

/**
 * Sorting has a lasting effect: the chosen order is stored, so a later call without a sort field
 * returns the lines in that order.
 */
export const getOrderListItemByOrderId = (
  order_id: string,
  sortField?: keyof Row<'order_item_table'>,
  descending = false,
): Promise<DocumentLine[]> =>
  withCompanyDB((db) => documentLines(db, order_id, sortBy(sortField, descending)), []);

export const getChildCartItems = (childCartId: Id): Promise<Row<'order_cart_child'>[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('order_cart_child')
        .where({ child_cart_id: wholeNumber(childCartId) })
        .all(),
    [],
  );

export const getProjectInfoList = (): Promise<PlainCopy<Row<'project_info'>>[]> =>
  withCompanyDB((db) => plainCopy(openProjects(db)), []);

export const getBatchInfoList = (product_code: string): Promise<PlainCopy<Row<'batch_info'>>[]> =>
  withCompanyDB((db) => plainCopy(batchesOf(db, product_code)), []);

export const getSerialNoList = (product_code: string): Promise<PlainCopy<Row<'product_serial_no'>>[]> =>
  withCompanyDB((db) => plainCopy(serialNumbersOf(db, product_code)), []);

/**
 * The fallback is an object too, so callers can read `udf` without checking the result first.
 */
export const getAddProductExtra = (): Promise<Pick<CartExtra, 'udf'>> =>
  withCompanyDB((db) => ({ udf: db.get('setting_table', 'app_addproduct_udf') }), { udf: undefined });
