import { CREDIT, DORDER, EMPTY } from '@/foundation/constants/flags';
import { randomId } from '@/foundation/helper/ids';
import { takeDocumentId } from '@/server/writers/documentNumbers';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { copyBranch } from './branchOrders';
import { putLines } from './lines/documentLines';
import { newLineId } from './lines/lineIds';
import type { OrderItemObj } from './records';
import { creditNoteOf, creditNumberOf, forgetCreditNumber } from './transfer/creditNumber';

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

/** The numbers of the stored documents that were made from this one; the one that it was made from is older. */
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

/** They are for the customer and branch that their source is for now. */
export const readdressMadeFrom = (db: CompanyStore, source: string, cust_code: string | null): void => {
  for (const order_id of documentsMadeFrom(db, source)) {
    db.upsert('order_table', { order_id, cust_code });
    copyBranch(db, source, order_id);
  }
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
  forgetCreditNumber(db, source.order_id);
  if (!creditNoteOf(db, source.order_id)) {
    return createReferenceDocument(db, source, returned, CREDIT, number);
  }
  putLines(db, number, returned);
  return number;
};

/** A delivery order of the same goods, with members and free items. */
export const createDeliveryOrder = (
  db: CompanyStore,
  source: Source,
  lines: readonly OrderItemObj[],
): string => {
  const copies = lines.map((line) => ({
    ...line,
    order_item_id: newLineId(line.children?.length),
    log: [],
    is_dob: false,
  }));
  return createReferenceDocument(db, source, copies, DORDER);
};
