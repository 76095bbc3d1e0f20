import { CREDIT, DORDER, EMPTY } from '@/foundation/constants/values';
import { fingerprint } from '@/foundation/helper/fingerprint';
import { randomId } from '@/foundation/helper/ids';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { copyBranch } from './branchOrders';
import { companionsOf, creditNoteOf, isTied } from './companions';
import { documentContents } from './documentContent';
import { enteredColumns, enteredHeader } from './enteredHeader';
import { markLineDeleted, putLines } from './lines/documentLines';
import { newLineId } from './lines/lineIds';
import type { OrderItemObj } from './records';

/**
 * Documents made from another document: credit notes for returned goods and delivery orders for sold ones.
 * Source and new document reference each other.
 */

type Source = Draft<'order_table'> & Pick<Row<'order_table'>, 'order_id' | 'random_id' | 'salesperson_id'>;

const createReferenceDocument = (
  db: CompanyStore,
  source: Source,
  lines: readonly OrderItemObj[],
  doc_type: string,
  order_id = takeDocumentId(db, source.salesperson_id, doc_type),
): string => {
  db.upsert('order_table', {
    ...source,
    // Must be higher than the source's id, even if the clock was set back.
    random_id: String(Math.max(randomId(), Number(source.random_id) + 1 || 0)),
    order_id,
    order_remark: `CREATED AS ${doc_type} FROM ${source.order_id}`,
    doc_type,
    consignment_type: 0,
    delivery_location: EMPTY,
    ref_docs: [source.order_id],
    tax_rates: db.get('order_table', source.order_id)?.tax_rates,
  });
  copyBranch(db, source.order_id, order_id);
  putLines(db, order_id, lines);
  return order_id;
};

const returnedLine = (line: OrderItemObj): OrderItemObj => ({
  ...line,
  children: [],
  log: [],
  hasFoc: false,
  is_dob: false,
  is_return: true,
});

/**
 * Moves returned goods to the credit note stored for the document, or to a new one. A credit note that was
 * sent separately stays unchanged. A failed transfer may already have assigned a number, which is reused.
 */
export const creditReturns = (db: CompanyStore, source: Source, lines: readonly OrderItemObj[]): string => {
  const returned = lines.map(returnedLine);
  const note = creditNoteOf(db, source.order_id);
  if (!note?.isHere) return createReferenceDocument(db, source, returned, CREDIT, note?.id);
  putLines(db, note.id, returned);
  return note.id;
};

const contentOf = (db: CompanyStore, order_id: string): string =>
  fingerprint(documentContents(db, [order_id]).get(order_id));

/**
 * Creates or updates a delivery order with the same lines, members and free items. An existing one keeps its
 * number and line ids.
 */
export const createDeliveryOrder = (
  db: CompanyStore,
  source: Source,
  lines: readonly OrderItemObj[],
  known?: string,
): string => {
  const before = known === undefined ? [] : db.from('order_item_table').where({ order_id: known }).all();
  const copies = lines.map((line) => ({
    ...line,
    order_item_id:
      before.find((copy) => copy.random === line.random)?.order_item_id ??
      newLineId(db, line.children?.length),
    log: [],
    is_dob: false,
  }));
  const ids = new Set(copies.map((copy) => copy.order_item_id));
  for (const copy of before) if (!ids.has(copy.order_item_id)) markLineDeleted(db, copy.order_item_id);
  const order_id = createReferenceDocument(db, source, copies, DORDER, known);
  db.upsert('order_table', { order_id, made_content: contentOf(db, order_id) });
  return order_id;
};

/**
 * Updates the customer and branch of documents made from a saved one. Delivery orders also get the new lines,
 * unless the user has edited them.
 */
export const renewMadeFrom = (db: CompanyStore, source: string): void => {
  const made = companionsOf(db, source).filter(
    (companion) => companion.kind === 'document' && companion.isHere && isTied(companion),
  );
  const stored = made.length > 0 ? db.get('order_table', source) : undefined;
  if (!stored) return;
  const { order_id, random_id, salesperson_id, cust_code, order_status } = stored;
  const { order_reference, discount_method, total_discount, updated_at } = stored;
  for (const { id } of made) {
    const before = db.get('order_table', id)?.made_content;
    if (!before || before !== contentOf(db, id)) {
      db.upsert('order_table', { order_id: id, cust_code });
      copyBranch(db, source, id);
      continue;
    }
    const header = {
      ...enteredColumns(db, enteredHeader(stored)),
      ...{ order_id, random_id, salesperson_id, cust_code, order_status },
      ...{ order_reference, discount_method, total_discount, updated_at },
    };
    const sold = documentLines(db, source).filter((line) => !line.is_return);
    createDeliveryOrder(db, header, sold, id);
  }
};
