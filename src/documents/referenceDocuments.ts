import { CREDIT, DORDER, EMPTY } from '@/foundation/constants/values';
import { fingerprint } from '@/foundation/helper/fingerprint';
import { randomId } from '@/foundation/helper/ids';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { copyBranch } from './branchOrders';
import { documentContents } from './documentContent';
import { markLineDeleted, putLines } from './lines/documentLines';
import { newLineId } from './lines/lineIds';
import type { OrderItemObj } from './records';
import { creditNoteOf, creditNumberOf } from './transfer/creditNumber';

/**
 * Documents made from lines of another one: the credit note of goods that come back, and the delivery
 * order of those that are sold. Source and made document list each other.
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
    // What was made from a document is younger, whatever the clock says.
    random_id: String(Math.max(randomId(), Number(source.random_id) + 1 || 0)),
    order_id,
    order_remark: `CREATED AS ${doc_type} FROM ${source.order_id}`,
    doc_type,
    consignment_type: 0,
    delivery_location: EMPTY,
    ref_docs: [source.order_id],
  });
  copyBranch(db, source.order_id, order_id);
  putLines(db, order_id, lines);
  return order_id;
};

/** The stored documents that were made from this one. `ref_docs` also names the one it was made from, which is older. */
export const documentsMadeFrom = (db: CompanyStore, source: string): string[] => {
  const document = db.get('order_table', source);
  if (!document) return [];
  return db
    .from('order_table')
    .where(among('order_id', document.ref_docs))
    .all()
    .filter((made) => made.ref_docs.includes(source) && Number(made.random_id) > Number(document.random_id))
    .map((made) => made.order_id);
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
 * Moves the goods that come back to the credit note of their document: the one that is here, else a new
 * one. A transfer that failed later on may have credited them already, under a number of their own.
 */
export const creditReturns = (db: CompanyStore, source: Source, lines: readonly OrderItemObj[]): string => {
  const returned = lines.map(returnedLine);
  const number = creditNumberOf(db, source.order_id, source.salesperson_id);
  if (!creditNoteOf(db, source.order_id)) {
    return createReferenceDocument(db, source, returned, CREDIT, number);
  }
  putLines(db, number, returned);
  return number;
};

const contentOf = (db: CompanyStore, order_id: string): string =>
  fingerprint(documentContents(db, [order_id]).get(order_id));

/**
 * A delivery order of the same goods, with members and free items. One that is there already keeps its
 * number, and each of its lines its id.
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
      before.find((copy) => copy.random === line.random)?.order_item_id ?? newLineId(line.children?.length),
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
 * What was made from a document is for the customer and branch that it is for now. A delivery order has its
 * goods too, unless somebody changed that by itself.
 */
export const renewMadeFrom = (db: CompanyStore, source: Source, lines: readonly OrderItemObj[]): void => {
  for (const order_id of documentsMadeFrom(db, source.order_id)) {
    const made = db.get('order_table', order_id);
    if (made?.made_content && made.made_content === contentOf(db, order_id)) {
      createDeliveryOrder(db, source, lines, order_id);
    } else {
      db.upsert('order_table', { order_id, cust_code: source.cust_code });
      copyBranch(db, source.order_id, order_id);
    }
  }
};

/** From now on the credit note stands for itself: it stays when its document goes. */
export const keepCreditNote = (db: CompanyStore, source: string): void =>
  db.write(() => {
    const note = creditNoteOf(db, source);
    const document = db.get('order_table', source);
    if (!note || !document) return;
    const others = (row: typeof note, id: string) => row.ref_docs.filter((other) => other !== id);
    db.upsert('order_table', [
      { order_id: note.order_id, ref_docs: others(note, source) },
      { order_id: source, ref_docs: others(document, note.order_id) },
    ]);
    db.from('outbox').where({ made_for: source }).update({ made_for: null });
  });
