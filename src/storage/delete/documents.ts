import { EMPTY } from '@/foundation/constants/values';
import { isEmpty } from '../engine/conditions';
import { type Id, wholeNumber } from '../readers/wholeNumber';
import type { CompanyStore } from '../schema/tables';
import { deleteBundles } from './bundles';
import { deletePaymentOf } from './payments';
import { type Answer, remove } from './remove';

/** Saved documents and stock takes. */

const leaveVisit = (db: CompanyStore, documentId: string, visitId: string | undefined): void => {
  const visit = db.get('check_in_table', visitId);
  if (!visit) return;
  const documents = visit.documents.filter((id) => id !== documentId);
  db.from('check_in_table').where({ check_in_id: visit.check_in_id }).update({ documents });
};

/** Removes a saved document with its lines, in the write that is under way. False when there is none. */
export const deleteDocument = (db: CompanyStore, order_id: string): boolean => {
  const document = db.get('order_table', order_id);
  if (!document) return false;
  leaveVisit(db, order_id, document.checkin[0]);
  const lines = db.from('order_item_table').where({ order_id });
  for (const parts of ['children', 'attributes', 'log'] as const) lines.linked(parts).delete();
  lines.delete();
  const header = db.from('order_table').where({ order_id });
  header.linked('log').delete();
  deleteBundles(header.linked('event_items'));
  header.delete();
  return true;
};

/**
 * Removes a saved document with its lines and its payment. Who has just sent the document keeps the
 * payment: it goes when the server has taken it, too.
 */
export const deleteOrderByOrderId = async (
  documentId: string,
  { keepPayment = false }: { readonly keepPayment?: boolean } = {},
): Answer => {
  return remove((db) => {
    if (!deleteDocument(db, documentId)) return false;
    if (!keepPayment) deletePaymentOf(db, documentId);
  });
};

/** Takes the parent mark from lines that are no package and have no members or free items. */
export const clearUnwantedParentStatus = (): Answer =>
  remove((db) =>
    db
      .from('order_item_table')
      .where({ hasFoc: false, isPackage: false })
      .where(isEmpty('children'))
      .update({ parent: EMPTY }),
  );

export const deleteBranchOrderByOrderId = (documentId: string): Answer =>
  remove((db) => db.from('branch_order').where({ order_id: documentId }).delete());

export const deleteBranchOrdersByType = (orderType: string): Answer =>
  remove((db) => db.from('branch_order').where({ order_type: orderType }).delete());

export const deleteConsignmentItemById = (consignId: string, itemId: Id): Answer =>
  remove((db) => {
    const consignment = db.from('consignments').where({ consign_id: consignId });
    if (!consignment.exists()) return false;
    consignment
      .linked('items')
      .where({ consign_item_id: wholeNumber(itemId) })
      .delete();
  });

export const deleteConsignmentByConsignId = (consignId: string): Answer =>
  remove((db) => db.from('consignments').where({ consign_id: consignId }).delete());

/** A saved stock take stays, marked as deleted. */
export const deleteSavedStockTake = async (stockTake: { readonly st_id: number }): Answer => {
  return remove(
    (db) => db.from('saved_stock_take').where({ st_id: stockTake.st_id }).update({ deleted: true }) > 0,
  );
};
