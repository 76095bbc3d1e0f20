import { EVENT_CART_COUNT } from '@/foundation/constants/events';
import { currentDocument } from '@/foundation/state/currentDocument';
import { EventBus } from '@/foundation/state/EventBus';
import type { CompanyStore } from '@/storage/schema/tables';
import { partsOf } from './lineParts';
import type { OrderCartObj } from './records';

/** Lines of the documents being entered. */

/** Writes one line with all that hangs on it, or nothing of it; joins the write that is under way. */
export const insertIntoCartInWrite = (
  db: CompanyStore,
  line: OrderCartObj,
  doc_type = currentDocument.doc() ?? '',
): boolean =>
  db.attempt(
    () => {
      const { cart_id } = line;
      if (line.children) db.from('order_cart_table').where({ cart_id }).linked('children').delete();
      db.upsert('order_cart_table', { ...line, ...partsOf(line, cart_id), doc_type });
    },
    (error) => console.warn('[VTv2] cart line', error),
  );

/** Tells the badges which lines the salesperson has in the cart of this type; after a write, once. */
export const tellCartLines = (db: CompanyStore, doc_type: string, salesperson_id: number): void =>
  EventBus.emit(EVENT_CART_COUNT, db.from('order_cart_table').where({ doc_type, salesperson_id }).all());
