import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** Documents that are made during a visit. They go to the office with it. */

/** Binds a saved document and a visit to each other; not when the document is for another customer by now. */
export const bindCheckinAndOrder = (db: CompanyStore, order_id: string, check_in_id: string): void => {
  const document = db.get('order_table', order_id);
  const visit = db.get('check_in_table', check_in_id);
  if (!document || !visit || document.cust_code !== visit.cust_code) return;
  db.write(() => {
    db.upsert('order_table', { order_id, checkin: [check_in_id] });
    db.upsert('check_in_table', { check_in_id, documents: [...new Set([...visit.documents, order_id])] });
  });
};

/** The visit is given up: what was sold goes to the office by itself, saved or still being entered. */
export const releaseDocuments = (db: CompanyStore, check_in_id: string): void =>
  db.write(() => {
    const documents = db.get('check_in_table', check_in_id)?.documents ?? [];
    db.from('order_table').where(among('order_id', documents)).update({ checkin: [] });
    db.from('document_draft').where({ check_in_id }).update({ check_in_id: null });
  });
