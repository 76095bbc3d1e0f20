/*
 * Opens the active company's database and hands over to cartLines and documentLines, which sort
 * the lines and add tax rates; child cart lines are read directly. An optional field and direction
 * become a LineSort.
 */
import { currentDocument } from '@/foundation/state/currentDocument';
import { withCompanyDB } from '../files/activeStore';
import type { Row } from '../schema/tables';
import { type CartLine, cartLines, type DocumentLine, documentLines, type LineSort } from './arrangedLines';
import { type Id, wholeNumber } from './wholeNumber';

/** The lines of what is being entered, and of saved documents. */

const sortBy = (field: string | undefined, descending: boolean): LineSort | undefined =>
  field ? { field, descending } : undefined;

/**
 * Limited to the document type being entered when the query runs. Without sortField, descending
 * has no effect.
 */
export const getCartItemsForSalesperson = (
  salespersonId: Id,
  sortField?: keyof Row<'order_cart_table'>,
  descending = false,
): Promise<CartLine[]> =>
  withCompanyDB(
    (db) =>
      cartLines(db, currentDocument.doc() ?? '', wholeNumber(salespersonId), sortBy(sortField, descending)),
    [],
  );

/**
 * With a sort field this also writes: documentLines stores new positions unless the stored ones
 * already ascend in that order.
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
