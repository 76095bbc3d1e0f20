import { BIND_TYPE_SO, CREDIT, EMPTY } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { countNumber } from '@/storage/access/documentNumbers';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { keepBranch } from './branchOrders';
import { enteredColumns } from './enteredHeader';
import { putLines } from './lines/documentLines';
import type { OrderItemObj, OrderObj } from './records';
import { createDeliveryOrder, creditReturns, renewMadeFrom } from './referenceDocuments';

/** Saves a document with its lines, number, branch and the documents made from it. */

type StoredDocument = Row<'order_table'>;

interface DocumentToStore {
  readonly document: OrderObj;
  readonly lines: readonly OrderItemObj[];
  /** The type for a new document; a stored one keeps its type. */
  readonly type: string;
  /** 0 for none; if missing, the branch stays unchanged. */
  readonly branchId?: number;
  readonly makeDeliveryOrder?: boolean;
  /** From before it was edited, since changes are stored at once. */
  readonly before?: Pick<StoredDocument, 'cust_code' | 'grand_total'>;
}

/** Quickly added lines lack some details. The server expects zeros and empty texts, not null. */
const withAllDetails = (line: OrderItemObj): OrderItemObj => ({
  ...line,
  discount_1: line.discount_1 ?? 0,
  discount_2: line.discount_2 ?? 0,
  discount_3: line.discount_3 ?? 0,
  mix_discount: line.mix_discount ?? EMPTY,
  project_no: line.project_no ?? EMPTY,
  warehouse_code: line.warehouse_code ?? EMPTY,
  batch_no: line.batch_no ?? EMPTY,
  serial_no: line.serial_no ?? EMPTY,
  unit_length: line.unit_length ?? EMPTY,
  return_item: line.return_item ?? EMPTY,
});

const headerRow = (db: CompanyStore, document: OrderObj, doc_type: string) => ({
  ...enteredColumns(db, document),
  random_id: document.random,
  order_id: document.order_id,
  order_status: document.order_status,
  order_reference: document.order_reference,
  discount_method: document.discount_method,
  total_discount: document.total_discount,
  salesperson_id: document.sales_person_id,
  cust_code: document.cust_code,
  doc_type,
  updated_at: document.updated_at,
});

/** Logs a changed customer, total or type. */
const logChange = (db: CompanyStore, before: StoredDocument, type: string): void => {
  const now = db.get('order_table', before.order_id);
  if (!now) return;
  const isSame =
    now.cust_code === before.cust_code && now.grand_total === before.grand_total && type === before.doc_type;
  if (isSame) return;
  const change = {
    random_id: String(randomId()),
    cust_code: before.cust_code,
    new_cust_code: now.cust_code,
    grand_total: before.grand_total,
    new_grand_total: now.grand_total,
    doc_type: before.doc_type,
    new_doc_type: type,
  };
  const kept = before.log.map(({ random_id }) => ({ random_id }));
  db.upsert('order_table', { order_id: before.order_id, log: [...kept, change] });
};

/**
 * Stores the document in the current transaction or in a new one. Returned goods are moved to a credit note.
 * If there are no other lines, only the credit note is stored. Returns the number of the stored document, or
 * `undefined` if there was nothing to store.
 */
export const writeDocument = (db: CompanyStore, given: DocumentToStore): string | undefined =>
  db.write(() => {
    const { document, type } = given;
    const lines = given.lines.map(withAllDetails);
    const { order_id, sales_person_id: salesperson_id } = document;
    const stored = db.get('order_table', order_id);
    const doc_type = stored?.doc_type || type;
    const isReturned = (line: OrderItemObj): boolean => doc_type !== CREDIT && line.is_return === true;
    const returned = lines.filter(isReturned);
    const sold = lines.filter((line) => !isReturned(line));
    if (lines.length === 0 && !stored) return undefined;

    const header = headerRow(db, document, doc_type);
    if (given.branchId !== undefined) {
      const choice = { order_id, order_type: BIND_TYPE_SO, salesperson_id, branch_id: given.branchId };
      keepBranch(db, choice, !stored);
    }
    const isKept = sold.length > 0 || stored !== undefined;
    if (isKept) {
      db.upsert('order_table', header);
      putLines(db, order_id, sold);
    }
    const made = [
      ...(returned.length > 0 ? [creditReturns(db, header, returned)] : []),
      ...(given.makeDeliveryOrder && sold.length > 0 ? [createDeliveryOrder(db, header, sold)] : []),
    ];
    if (!isKept) return made[0];

    const ref_docs = [...new Set([...(stored?.ref_docs ?? []), ...made])];
    db.upsert('order_table', { order_id, ref_docs });
    if (stored) {
      renewMadeFrom(db, order_id);
      const { cust_code, grand_total } = given.before ?? stored;
      logChange(db, { ...stored, cust_code, grand_total }, type);
    } else {
      countNumber(db, salesperson_id, doc_type, order_id);
    }
    return order_id;
  });
