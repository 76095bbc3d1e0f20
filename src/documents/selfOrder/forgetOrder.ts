/*
 * Clears what is stored under one order id within a single `db.write`: the document, its payment,
 * its uploads and its `branch_order` rows, which are deleted separately here.
 */
import { uploadsOf } from '@/storage/access/uploadBindings';
import { deleteDocument } from '@/storage/delete/documents';
import { deletePaymentOf } from '@/storage/delete/payments';
import type { CompanyStore } from '@/storage/schema/tables';

/** Deletes a customer's finished order with its photos and payment. */
export const forgetOrder = (db: CompanyStore, order_id: string): void =>
  db.write(() => {
    deleteDocument(db, order_id);
    deletePaymentOf(db, order_id);
    uploadsOf(db, order_id).delete();
    db.from('branch_order').where({ order_id }).delete();
  });
