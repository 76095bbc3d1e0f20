import { DELETED } from '@/foundation/constants/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { partsOf } from './lineParts';
import type { OrderItemObj } from './records';
import { updateDocumentTotals } from './totals';

/** Lines of saved documents. */

/**
 * Writes one line with all that hangs on it and the document's new totals, or nothing; joins the write
 * that is under way. False also when there is no such document.
 */
export const insertIntoOrderInWrite = (db: CompanyStore, order_id: string, line: OrderItemObj): boolean =>
  db.attempt(
    () => {
      const document = db.get('order_table', order_id);
      if (!document) return false;
      const { order_item_id } = line;
      if (line.children) db.from('order_item_table').where({ order_item_id }).linked('children').delete();
      db.upsert('order_item_table', { ...line, ...partsOf(line, order_item_id), order_id });
      const listed = document.items.map((item) => ({ order_item_id: item.order_item_id }));
      if (!listed.some((item) => item.order_item_id === order_item_id)) {
        db.upsert('order_table', { order_id, items: [...listed, { order_item_id }] });
      }
      updateDocumentTotals(db, order_id);
      return true;
    },
    (error) => console.warn('[VTv2] document line', error),
  );

/** The server holds the line already: it stays here, marked, until the document is sent without it. */
export const markLineDeleted = (db: CompanyStore, order_item_id: number): void =>
  db.write(() => {
    const line = db.from('order_item_table').where({ order_item_id });
    line.update({ status: DELETED });
    line.linked('children').update({ child_status: DELETED });
    for (const { order_id } of line.pick('order_id')) updateDocumentTotals(db, order_id);
  });
