import type { CompanyStore } from '../schema/tables';

/** Includes details and logs, whose cheque photos would fill the device. */
export const removePayment = (db: CompanyStore, payment_id: string): number =>
  db.write(() => {
    const own = db.from('salesperson_payment').where({ payment_id });
    const edits = own.linked('log');
    edits.linked('prev_doc').delete();
    edits.linked('new_doc').delete();
    own.linked('payment_doc').delete();
    edits.delete();
    db.from('salesperson_payment_dtl').where({ payment_id }).delete();
    return own.delete();
  });

/** Deletes the first payment collected with this document. */
export const deletePaymentOf = (db: CompanyStore, documentId: string): number => {
  const payment = db.from('salesperson_payment').where({ with_doc_id: documentId }).limit(1);
  const [found] = payment.pick('payment_id');
  return found ? removePayment(db, found.payment_id) : 0;
};
