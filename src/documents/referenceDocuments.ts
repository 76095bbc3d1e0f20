import { CREDIT, DORDER, EMPTY } from '@/foundation/constants/values';
import { fingerprint } from '@/foundation/helper/fingerprint';
import { randomId } from '@/foundation/helper/ids';
import { parseJson } from '@/foundation/helper/parseJson';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { copyBranch } from './branchOrders';
import { companionsOf, creditNoteOf, isTied } from './companions';
import { documentContents, enteredContent } from './documentContent';
import { type ENTERED, enteredColumns, enteredHeader } from './enteredHeader';
import { markLineDeleted, putLines } from './lines/documentLines';
import { newLineId } from './lines/lineIds';
import type { OrderItemObj } from './records';

/**
 * Documents made from another document: credit notes for returned goods and delivery orders for sold ones.
 * Source and new document reference each other.
 */

type Source = Draft<'order_table'> & Pick<Row<'order_table'>, 'order_id' | 'random_id' | 'salesperson_id'>;

/** A fingerprint of each entered field, and one of the lines. */
type Content = Readonly<Record<string, string | undefined>>;

const contentOf = (db: CompanyStore, order_id: string): Content =>
  Object.fromEntries(
    Object.entries(enteredContent(db, order_id)).map(([name, value]) => [name, fingerprint(value)]),
  );

/** The content that the document got from its source. Earlier versions stored one fingerprint of all, or none. */
const contentBefore = (db: CompanyStore, order_id: string, now: Content): Content => {
  const noted = db.get('order_table', order_id)?.made_content;
  const isSame = !noted || noted === fingerprint(documentContents(db, [order_id]).get(order_id));
  return isSame ? now : Object(parseJson(noted));
};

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
  db.upsert('order_table', { order_id, made_content: JSON.stringify(contentOf(db, order_id)) });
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

/** Lines that the delivery order already has keep their ids. */
const deliveredLines = (
  db: CompanyStore,
  sold: readonly OrderItemObj[],
  before: readonly OrderItemObj[] = [],
): OrderItemObj[] =>
  sold.map((line) => ({
    ...line,
    order_item_id: before.find((copy) => copy.random === line.random)?.order_item_id ?? newLineId(db, line),
    log: [],
    is_dob: false,
  }));

/** Creates a delivery order with the same lines, members and free items. */
export const createDeliveryOrder = (
  db: CompanyStore,
  source: Source,
  sold: readonly OrderItemObj[],
): string => createReferenceDocument(db, source, deliveredLines(db, sold), DORDER);

const deliver = (db: CompanyStore, order_id: string, sold: readonly OrderItemObj[]): void => {
  const before = db.from('order_item_table').where({ order_id }).all();
  const lines = deliveredLines(db, sold, before);
  const ids = new Set(lines.map((line) => line.order_item_id));
  for (const { order_item_id } of before) if (!ids.has(order_item_id)) markLineDeleted(db, order_item_id);
  putLines(db, order_id, lines);
};

/** The entered fields that a delivery order has in common with its source, by their name in its content. */
const SHARED = {
  date: 'order_date',
  delivery: 'order_delivery_date',
  note: 'order_delivery_note',
  fields: 'udf_values',
  warehouse: 'warehouse',
} as const satisfies Readonly<Record<string, (typeof ENTERED)[number]>>;

/**
 * Updates the documents made from a saved one. They always have its customer. The branch, and in delivery orders
 * each field and the lines, follow it until the user edits them there.
 */
export const renewMadeFrom = (db: CompanyStore, source: string): void => {
  const made = companionsOf(db, source).filter(
    (companion) => companion.kind === 'document' && companion.isHere && isTied(companion),
  );
  const stored = made.length > 0 ? db.get('order_table', source) : undefined;
  if (!stored) return;
  const { cust_code, order_status, order_reference, discount_method, total_discount, updated_at } = stored;
  for (const { id: order_id, role } of made) {
    const now = contentOf(db, order_id);
    const before = contentBefore(db, order_id, now);
    const hasSameCustomer = db.get('order_table', order_id)?.cust_code === cust_code;
    const own = Object.keys(now).filter(
      (name) => now[name] !== before[name] && (name !== 'branch' || hasSameCustomer),
    );
    db.upsert('order_table', { order_id, cust_code });
    if (!own.includes('branch')) copyBranch(db, source, order_id);
    if (role === 'delivers') {
      const entered = enteredColumns(db, enteredHeader(stored));
      const shared = Object.entries(SHARED).filter(([name]) => !own.includes(name));
      db.upsert('order_table', {
        ...{ order_id, order_status, order_reference, discount_method, total_discount, updated_at },
        ...Object.fromEntries(shared.map(([, column]) => [column, entered[column]])),
      });
      const sold = documentLines(db, source).filter((line) => !line.is_return);
      if (!own.includes('lines')) deliver(db, order_id, sold);
    }
    const followed = {
      ...contentOf(db, order_id),
      ...Object.fromEntries(own.map((name) => [name, before[name]])),
    };
    db.upsert('order_table', { order_id, made_content: JSON.stringify(followed) });
  }
};
