/*
 * Deletes rows by handing a callback to remove, which supplies the database and gives back the
 * Answer. Some callbacks compare the number of deleted rows with 0, so that a miss yields false,
 * while others return the plain count or nothing. Saved documents and payments go through
 * deleteDocument, deletePaymentOf and removePayment, and the other records are deleted or marked
 * directly in their tables.
 */
import { BIND_TYPE_PAYMENT_CHEQUE, EMPTY, NOT_AVAILABLE } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { deleteDocument } from '@/storage/delete/documents';
import { deletePaymentOf, removePayment } from '@/storage/delete/payments';
import { type Answer, remove } from '@/storage/delete/remove';
import { among } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Row, TableName } from '@/storage/schema/tables';

/** Deletes carts, saved documents, payments and uploads. */

export { clearUnwantedParentStatus } from '@/storage/delete/documents';
export { resetDatabase } from '@/storage/delete/resetDatabase';
export { deletePhotoByFilename } from '@/storage/delete/uploads';
export { deleteFavourites } from '@/storage/delete/wholeTables';

/**
 * Yields false if no line has this id.
 */
export const deleteCartItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('order_cart_table')
        .where({ cart_id: wholeNumber(cartId) })
        .delete() > 0,
  );

/** Lines of other document types are kept. */
export const deleteAllCartItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ doc_type: currentDocumentType() ?? '' })
      .where(among('cart_id', cartIds.map(wholeNumber)))
      .delete(),
  );

/** Deletes the current user's carts of all document types. */
export const deleteCartItems = (): Answer =>
  remove((db) => db.from('order_cart_table').where({ salesperson_id: activeSalesperson() }).delete());

/**
 * Deletes the same row as deleteCartItem would, but returns the count instead of comparing it with
 * 0.
 */
export const deletePackageByCartId = (cartId: Id): Answer =>
  remove((db) =>
    db
      .from('order_cart_table')
      .where({ cart_id: wholeNumber(cartId) })
      .delete(),
  );

/**
 * Consignment lines have their own table, so an order line with the same cart_id is not affected.
 */
export const deleteConsignItem = (cartId: Id): Answer =>
  remove(
    (db) =>
      db
        .from('consignment_cart')
        .where({ cart_id: wholeNumber(cartId) })
        .delete() > 0,
  );

/**
 * The ids alone select the lines; there is no condition on a document type as in
 * deleteAllCartItems.
 */
export const deleteAllConsignmentItems = (cartIds: readonly Id[]): Answer =>
  remove((db) =>
    db
      .from('consignment_cart')
      .where(among('cart_id', cartIds.map(wholeNumber)))
      .delete(),
  );

/** Deletes the current user's unfinished stock take. */
export const deleteActiveStockItems = (): Answer =>
  remove((db) => db.from('stock_take_cart').where({ salesperson_id: activeSalesperson() }).delete());

/**
 * Deletes a saved document with its lines and payment. Use `keepPayment` after sending the document, because
 * the payment must still be sent.
 */
export const deleteOrderByOrderId = async (
  documentId: string,
  options?: { readonly keepPayment?: boolean } | null,
): Answer => {
  return remove((db) => {
    // The document goes first. If it isn't found, the callback stops with false and the payment is
    // left alone. Options that are missing, null or without keepPayment all lead to the payment
    // being deleted.
    if (!deleteDocument(db, documentId)) return false;
    if (!options?.keepPayment) deletePaymentOf(db, documentId);
  });
};

/**
 * Removes only the record of the document's branch; the document itself stays.
 */
export const deleteBranchOrderByOrderId = (documentId: string): Answer =>
  remove((db) => db.from('branch_order').where({ order_id: documentId }).delete());

/**
 * Covers the rows of all salespeople for this type.
 */
export const deleteBranchOrdersByType = (orderType: string): Answer =>
  remove((db) => db.from('branch_order').where({ order_type: orderType }).delete());

/**
 * Removes one item and keeps the consignment, even if that was its last item.
 */
export const deleteConsignmentItemById = (consignId: string, itemId: Id): Answer =>
  remove((db) => {
    const consignment = db.from('consignments').where({ consign_id: consignId });
    // An unknown consignment yields false. An unknown item in a known consignment is not reported,
    // because the callback then ends without a value.
    if (!consignment.exists()) return false;
    // Searching only the linked items keeps an item with the same id in another consignment.
    consignment
      .linked('items')
      .where({ consign_item_id: wholeNumber(itemId) })
      .delete();
  });

export const deleteConsignmentByConsignId = (consignId: string): Answer =>
  remove((db) => db.from('consignments').where({ consign_id: consignId }).delete());

export const deleteCheckInByCheckInId = (check_in_id: string): Answer =>
  remove((db) => db.from('check_in_table').where({ check_in_id }).delete() > 0);

/** Deletes the documents created during a visit. */
export const deleteCheckinRelatedOrders = ({ documents }: Pick<Row<'check_in_table'>, 'documents'>): Answer =>
  remove((db) => {
    // The result of each deletion is ignored, so a document that is already gone doesn't stop the
    // rest. The visit's own row is kept.
    for (const order_id of documents) deleteDocument(db, order_id);
  });

/** Marks a saved stock take as deleted instead of removing it. */
export const deleteSavedStockTake = async (stockTake: { readonly st_id: number }): Answer => {
  // The comparison uses the number of rows updated, so an unknown st_id yields false.
  return remove(
    (db) => db.from('saved_stock_take').where({ st_id: stockTake.st_id }).update({ deleted: true }) > 0,
  );
};

/**
 * Takes the payment's own id; deletePaymentByDocId takes the number of the document it belongs to.
 */
export const deletePaymentById = (paymentId: string): Answer => remove((db) => removePayment(db, paymentId));

/**
 * Leaves the document in place. deleteOrderByOrderId uses the same helper when it deletes both.
 */
export const deletePaymentByDocId = (documentId: string): Answer =>
  remove((db) => deletePaymentOf(db, documentId));

/**
 * Covers photos of all types that are bound to this record.
 */
export const deletePhotoByBindId = (bindId: string): Answer =>
  remove((db) => db.from('salesperson_upload_v2').where({ upload_bind_id: bindId }).delete());

/** Deletes photos of this type that don't belong to a record. */
export const deletePhotoByBindType = (bindType: string): Answer =>
  remove((db) =>
    db.from('salesperson_upload_v2').where({ upload_bind_type: bindType, upload_bind_id: EMPTY }).delete(),
  );

/** Deletes cheque photos whose payment was never saved. */
export const deletePaymentImages = (): Answer =>
  remove((db) =>
    db
      .from('salesperson_upload_v2')
      .where({ upload_bind_type: BIND_TYPE_PAYMENT_CHEQUE, upload_bind_id: NOT_AVAILABLE })
      .delete(),
  );

/** Makes the next download fetch the whole table. */
export const deleteParticularLog = (table: string): Answer =>
  remove((db) => db.from('updateLog').where({ table }).delete());

/**
 * Empties the table for all salespeople. The table's row in updateLog is separate, so call
 * deleteParticularLog too if the next download should fetch everything again.
 */
export const deleteParticularTable = (table: TableName): Answer => remove((db) => db.from(table).delete());
