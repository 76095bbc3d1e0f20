import { ADD_ORDER, CREDIT, NO, TRANSFER_ORDER, YES, type YesNo } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { MessageBox } from '@/foundation/state/MessageBox';
import { messageOf } from '@/platform/messageOf';
import { type Answer, remove } from '@/storage/delete/remove';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { lastDocumentFor } from '@/storage/readers/documents';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { attempted } from './attempted';
import { storeBundleOrder } from './bundles/bundleOrders';
import { chosenCustomer } from './chosenCustomer';
import { copyDocument } from './copyDocument';
import { markLineDeleted } from './lines/documentLines';
import { offerToRemoveEmptyLines } from './lines/emptyLines';
import { hasMembers } from './lines/lineAmount';
import { loadDocument } from './loadDocument';
import { recalculateDocumentTotal } from './recalculateDocumentTotal';
import type { BundleOrderObj, LineFields, OrderItemObj, OrderListObj, OrderObj } from './records';
import { keepCreditNote } from './referenceDocuments';
import { savedDocument } from './savedDocument';
import { saveWhole } from './saveWhole';
import type { DocumentHeader, OverallDiscount } from './workingDocument';
import { writeDocument } from './writeDocument';

/** Saved documents by their numbers, for callers that don't hold the document itself. */

const answered = (work: (db: CompanyStore) => boolean | undefined): Answer =>
  withCompanyDB<YesNo>((db) => (work(db) ? YES : NO), NO);

/** Saves a document of the current type, or a stored one again. */
export const insertOrder = (
  document: OrderObj,
  lines: readonly OrderItemObj[],
  makeDeliveryOrder = false,
): Answer =>
  withCompanyDB<YesNo>(async (db) => {
    const type = currentDocument.doc() ?? '';
    const save = () => writeDocument(db, { document, lines, type, makeDeliveryOrder });
    const saved = await saveWhole(db, document.warehouse, save);
    if (saved) await offerToRemoveEmptyLines(db, saved);
    return saved ? YES : NO;
  }, NO);

interface BundleSegment {
  readonly parent: readonly { readonly random_id: string }[];
}

/** Saves an order of promotional bundles; the user is told why it failed. */
export const insertOrUpdateBundleOrder = (
  order: BundleOrderObj,
  segments: readonly BundleSegment[],
): Answer =>
  withCompanyDB<YesNo>((db) => {
    const ids = segments.flatMap((segment) => segment.parent.map((bundle) => bundle.random_id));
    try {
      storeBundleOrder(db, order, ids);
      return YES;
    } catch (error) {
      MessageBox.show(messageOf(error), 'danger');
      return NO;
    }
  }, NO);

/** Writes a new line, or a changed one in place of what it was, in the write that is under way or in one of its own. */
export const insertIntoOrderInWrite = (
  db: CompanyStore,
  documentId: string,
  lineId: number,
  { order_item_id, random, status, log, ...line }: OrderItemObj,
): boolean =>
  savedDocument(db, documentId)?.put({ ...line, unit_price: line.unit_price ?? undefined }, lineId) ?? false;

export const updateOrderPkgGrp = (documentId: string, lineId: number, line: OrderItemObj): Answer =>
  answered((db) => insertIntoOrderInWrite(db, documentId, lineId, line));

/** A line carries children only with free items, or when it is a package, group or catalogue line. */
export const updateOrder = ({
  order_id,
  item,
}: {
  readonly order_id: string;
  readonly item: OrderItemObj;
}): Answer => {
  const carries = item.hasFoc || hasMembers({ parent: item.parent ?? null });
  return updateOrderPkgGrp(order_id, item.order_item_id, carries ? item : { ...item, children: [] });
};

interface DocumentMatch {
  readonly itemId: number;
  readonly quantity: number;
}

/** The one line that more of the same goods can join; "0" when there is none, or several. */
export const getItemInfoInDocument = (
  line: LineFields & { readonly order_id: string },
): Promise<DocumentMatch | typeof NO> =>
  withCompanyDB<DocumentMatch | typeof NO>((db) => {
    const same = savedDocument(db, line.order_id)?.lineLike(line);
    return same ? { itemId: same.id, quantity: same.quantity } : NO;
  }, NO);

export const updateDiscountForOrderItems = ({
  orderId,
  ...discount
}: OverallDiscount & { readonly orderId: string }): Answer =>
  answered((db) => savedDocument(db, orderId)?.discountAll(discount));

/** Stores what a document must say before it is sent. */
export const insertDocumentRequired = ({
  order_id,
  ...entered
}: Partial<DocumentHeader> & { readonly order_id: string }): Answer =>
  answered((db) => savedDocument(db, order_id)?.changeHeader(entered));

/** Goods that came back are sold once their credit note is another document, which stands for itself. */
const sellReturned = (db: CompanyStore, { order_id, ref_docs }: Row<'order_table'>): void => {
  for (const sale of ref_docs) keepCreditNote(db, sale);
  db.from('order_item_table').where({ order_id }).update({ is_return: false, return_item: null });
};

export const convertDocumentToType = (documentIds: readonly string[], doc_type: string): Answer =>
  answered((db) =>
    attempted(db, () => {
      for (const document of db.from('order_table').where(among('order_id', documentIds)).all()) {
        const { order_id, order_remark } = document;
        if (document.doc_type === CREDIT && doc_type !== CREDIT) sellReturned(db, document);
        const note = `|Converted From ${document.doc_type} To ${doc_type}`;
        // The template that was chosen is one of the former type.
        const sub_doc_type = null;
        db.upsert('order_table', { order_id, order_remark: order_remark + note, doc_type, sub_doc_type });
        recalculateDocumentTotal(db, order_id);
      }
    }),
  );

interface OrderCopy {
  readonly old_order_id: string;
  readonly new_order_id: string;
  readonly new_customer: { readonly cust_code: string };
  readonly new_branch: { readonly branch_id: number } | false;
}

type CopiedOrder = Pick<Row<'order_table'>, 'salesperson_id' | 'doc_type'>;

/** Whose the copy is, and of which type; false when it failed. */
export const v3db_copyOrder = ({
  old_order_id,
  new_order_id,
  new_customer: { cust_code },
  new_branch,
}: OrderCopy): Promise<CopiedOrder | false> =>
  withCompanyDB<CopiedOrder | false>(async (db) => {
    const owner = { cust_code, branchId: new_branch ? new_branch.branch_id : 0, number: new_order_id };
    const order_id = await copyDocument(db, old_order_id, owner);
    if (!order_id) return false;
    return db.from('order_table').where({ order_id }).pick('salesperson_id', 'doc_type')[0] ?? false;
  }, false);

/** Notes under which template a saved document was shown; the office hears of it. */
export const v3db_updateOrderSubDocType = (
  { order_id, sub_doc_type }: { readonly order_id: string; readonly sub_doc_type: string },
  db = companyDB(),
): void => {
  const stored = db.from('order_table').where({ order_id });
  if (stored.pick('sub_doc_type')[0]?.sub_doc_type !== sub_doc_type) stored.update({ sub_doc_type });
};

export const deleteOrderItemById = (documentId: string, lineId: Id): Answer =>
  remove((db) => {
    if (!db.get('order_table', documentId)) return false;
    markLineDeleted(db, wholeNumber(lineId));
  });

/** The same for a package or group line. */
export const deletePackageByOrderCartId = (lineId: Id): Answer =>
  remove((db) => markLineDeleted(db, wholeNumber(lineId)));

/** The salesperson's document of the current type that was last changed for the customer chosen in the cart. */
export const doWeHaveOrderForThisCustomer = (): Promise<OrderListObj | undefined> =>
  withCompanyDB((db) => {
    const doc_type = currentDocument.doc() ?? '';
    const salesperson_id = activeSalesperson();
    const { cust_code } = chosenCustomer(db, doc_type, ADD_ORDER, salesperson_id);
    const document = cust_code ? lastDocumentFor(db, { salesperson_id, cust_code, doc_type }) : undefined;
    return document && { ...loadDocument(db, document), order_status: TRANSFER_ORDER };
  }, undefined);
