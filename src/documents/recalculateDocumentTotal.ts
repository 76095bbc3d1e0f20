import { NOT_DELETED } from '@/foundation/constants/values';
import type { CompanyStore } from '@/storage/schema/tables';
import { bundleLines } from './bundles/bundleLines';
import { alignPayment } from './payments/documentPayment';
import { asOrdered, totalsOfLines } from './totals';

/** Updates the totals of a saved document and its payment. Call it after every change of lines or bundles. */
export const recalculateDocumentTotal = (db: CompanyStore, order_id: string): void => {
  const document = db.from('order_table').where({ order_id });
  const [header] = document.pick('order_id', 'doc_type', 'has_event_items', 'order_from');
  if (!header) return;
  const lines = header.has_event_items
    ? document.pick('order_id', 'event_items').flatMap(bundleLines)
    : db.from('order_item_table').where({ order_id, status: NOT_DELETED }).all();
  document.update(totalsOfLines(db, header.doc_type, asOrdered(lines, header.order_from)));
  alignPayment(db, order_id);
};
