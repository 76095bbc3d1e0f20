import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** Links between visits and the documents created during them. They are sent together. */

/** Links a saved document and a visit, unless their customers differ. */
export const bindCheckinAndOrder = (db: CompanyStore, order_id: string, check_in_id: string): void => {
  const document = db.get('order_table', order_id);
  const visit = db.get('check_in_table', check_in_id);
  if (!document || !visit || document.cust_code !== visit.cust_code) return;
  db.write(() => {
    db.upsert('order_table', { order_id, checkin: [check_in_id] });
    db.upsert('check_in_table', { check_in_id, documents: [...new Set([...visit.documents, order_id])] });
  });
};

/** Unlinks a document from visits to others than its customer. */
export const leaveOtherVisits = (db: CompanyStore, order_id: string): void => {
  const document = db.get('order_table', order_id);
  const visits = db
    .from('check_in_table')
    .where(among('check_in_id', document?.checkin ?? []))
    .all();
  const left = visits.filter((visit) => visit.cust_code !== document?.cust_code);
  if (left.length === 0) return;
  db.write(() => {
    db.upsert('order_table', { order_id, checkin: [] });
    for (const { check_in_id, documents } of left) {
      db.upsert('check_in_table', { check_in_id, documents: documents.filter((id) => id !== order_id) });
    }
  });
};

/**
 * Links the documents made during a visit if they are for its customer, and unlinks the others, so that they are
 * sent separately. Returns the numbers of the linked ones.
 */
export const linkOwnDocuments = (db: CompanyStore, check_in_id: string): readonly string[] =>
  db.write(() => {
    const { cust_code, documents = [] } = db.get('check_in_table', check_in_id) ?? {};
    const made = db.from('order_table').where(among('order_id', documents)).pick('order_id', 'cust_code');
    const own = new Set(made.filter((one) => one.cust_code === cust_code).map((one) => one.order_id));
    for (const { order_id } of made) {
      db.upsert('order_table', { order_id, checkin: own.has(order_id) ? [check_in_id] : [] });
    }
    return documents.filter((order_id) => own.has(order_id));
  });

/** Unlinks the documents of a visit that is discarded, so that they are sent separately. */
export const releaseDocuments = (db: CompanyStore, check_in_id: string): void =>
  db.write(() => {
    const documents = db.get('check_in_table', check_in_id)?.documents ?? [];
    db.from('order_table').where(among('order_id', documents)).update({ checkin: [] });
    db.from('document_draft').where({ check_in_id }).update({ check_in_id: null });
  });
