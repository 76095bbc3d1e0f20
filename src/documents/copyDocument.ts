/*
 * Copies a stored document to a customer under a new number. The source is read twice: as a loaded
 * document for its content, and as the raw row for bundles and the display template. Everything is
 * then written inside one `saveWhole` call, along one of two paths: bundle orders are copied with
 * their event items, other documents are rebuilt line by line.
 */
import { CREDIT, NOT_DELETED, SALES } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { keepBranch } from './branchOrders';
import { copyBundleOrder } from './bundles/bundleOrders';
import { detailsFor } from './lines/fitToCustomer';
import { newLineId } from './lines/lineIds';
import { from_store } from './loadDocument';
import type { LoadedLine, OrderItemObj, OrderObj } from './records';
import { saveWhole } from './saveWhole';
import { writeDocument } from './writeDocument';

interface NewDocument {
  readonly cust_code: string;
  /** 0 for none. */
  readonly branchId: number;
  /** Defaults to the next number. */
  readonly number?: string;
}

/**
 * Drops the fields that are not to be stored with the new line, then overrides the rest. The order
 * of the spreads matters: `detailsFor` comes after the line so that its values for the new
 * customer replace the copied ones.
 */
const copiedLine =
  (db: CompanyStore, custCode: string, formerCode: string) =>
  ({ QR_code, category_id, isUntaxed, order_id, ...line }: LoadedLine): OrderItemObj => ({
    ...line,
    order_item_id: newLineId(db, line),
    ...detailsFor(line, custCode, formerCode),
    log: [],
    status: NOT_DELETED,
  });

const copyBundles = (
  db: CompanyStore,
  stored: Row<'order_table'>,
  order_id: string,
  { cust_code, branchId }: NewDocument,
): void => {
  // Spread after the stored row, so these values win. Without them the copy would keep the
  // source's log, visits and linked documents, and `sent_apart` could make payments of the source
  // appear as payments of the copy.
  const own = { random_id: String(randomId()), log: [], checkin: [], ref_docs: [], sent_apart: null };
  copyBundleOrder(db, { ...stored, ...own, order_id, cust_code }, stored.event_items);
  const { salesperson_id } = stored;
  keepBranch(db, { order_id, order_type: SALES, salesperson_id, branch_id: branchId }, false);
};

/**
 * Saves a copy of a document with a new number for the given customer. Payments, visits, credit notes and
 * delivery orders aren't copied. Returns the new number, or `undefined` if copying failed.
 */
export const copyDocument = async (
  db: CompanyStore,
  documentId: string,
  { cust_code, branchId, number }: NewDocument,
): Promise<string | undefined> => {
  const source = from_store(db, documentId);
  const stored = db.get('order_table', documentId);
  if (!source || !stored) return undefined;
  const { doc_type, sales_person_id } = source;
  // The loaded document holds its warehouse as a list, while writing takes a single one; an empty
  // list gives null.
  const [warehouse = null] = source.warehouse;
  // Returned goods are left out of a copied sale, but they are the content of a credit note and
  // stay there.
  const lines = source.OrderItemsList.filter((line) => doc_type === CREDIT || !line.is_return);
  return saveWhole(db, warehouse, () => {
    // A number is taken from the sequence only if the caller gave none.
    const order_id = number ?? takeDocumentId(db, sales_person_id, doc_type);
    // The goods of a bundle order are in its event items, so the line-by-line path below is
    // skipped.
    if (stored.has_event_items) {
      copyBundles(db, stored, order_id, { cust_code, branchId });
      return order_id;
    }
    // `random` is renewed because companions compare it to tell which of two linked documents is
    // newer. Custom fields that are still plain text are replaced by an empty list.
    const document: OrderObj = {
      ...source,
      order_id,
      random: String(randomId()),
      cust_code,
      warehouse,
      udf_fields: typeof source.udf_fields === 'string' ? [] : source.udf_fields,
      log: [],
    };
    writeDocument(db, {
      document,
      lines: lines.map(copiedLine(db, cust_code, source.cust_code)),
      type: doc_type,
      branchId,
    });
    // The template isn't part of the document written above, so it is added to the row afterwards.
    db.upsert('order_table', { order_id, sub_doc_type: stored.sub_doc_type });
    return order_id;
  });
};
