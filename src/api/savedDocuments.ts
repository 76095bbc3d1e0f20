import { storeBundleOrder } from '@/documents/bundles/bundleOrders';
import { chosenCustomer } from '@/documents/chosenCustomer';
import { copyDocument } from '@/documents/copyDocument';
import { answered } from '@/documents/documentCalls';
import { markLineDeleted } from '@/documents/lines/documentLines';
import { offerToRemoveEmptyLines } from '@/documents/lines/emptyLines';
import { hasMembers } from '@/documents/lines/lineAmount';
import { loadDocument } from '@/documents/loadDocument';
import type { BundleOrderObj, LineFields, OrderItemObj, OrderListObj, OrderObj } from '@/documents/records';
import { renewMadeFrom } from '@/documents/referenceDocuments';
import { savedDocument } from '@/documents/savedDocument';
import { saveWhole } from '@/documents/saveWhole';
import { type DocumentTotals, totalsOfLines } from '@/documents/totals';
import type { DocumentHeader, OverallDiscount } from '@/documents/workingDocument';
import { writeDocument } from '@/documents/writeDocument';
import {
  ADD_ORDER,
  CREDIT,
  NO,
  NOT_DELETED,
  TRANSFER_ORDER,
  YES,
  type YesNo,
} from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { messageOf } from '@/platform/messageOf';
import { asNumber } from '@/storage/access/toRow';
import { type Answer, remove } from '@/storage/delete/remove';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { lastDocumentFor } from '@/storage/readers/documents';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { tidied, tidiedLine } from './tidied';

/** Changes saved documents by number. */

/** Saves a new document of the current type or updates a stored one. `onNew` is called if it wasn't stored before. */
export const insertOrder = (
  given: OrderObj,
  givenLines: readonly OrderItemObj[],
  onNew?: (() => void) | null,
  makeDeliveryOrder = false,
): Answer =>
  withCompanyDB<YesNo>(async (db) => {
    const document = {
      ...tidied('order_table', given),
      random: String(given.random),
      sales_person_id: Math.trunc(asNumber(given.sales_person_id)),
    };
    const lines = givenLines.map((line) =>
      tidiedLine('order_item_table', { ...line, random: String(line.random), status: line.status ?? 0 }),
    );
    const type = currentDocumentType() ?? '';
    const isStored = () => db.from('order_table').where({ order_id: document.order_id }).exists();
    const wasStored = isStored();
    const save = () => writeDocument(db, { document, lines, type, makeDeliveryOrder });
    const saved = await saveWhole(db, document.warehouse, save);
    if (!wasStored && isStored()) onNew?.();
    if (saved) await offerToRemoveEmptyLines(db, saved);
    return saved ? YES : NO;
  }, NO);

/** Sets the totals of the lines in the header and returns it. */
export const recalculateDocumentTotal = <Header extends object>(
  db: CompanyStore,
  header: Header,
  lines: readonly OrderItemObj[],
): Header & DocumentTotals => {
  const live = lines
    .map((line) => tidiedLine('order_item_table', line))
    .filter(({ status }) => status === NOT_DELETED);
  // In a credit note returned goods count, too.
  return Object.assign(header, totalsOfLines(db, CREDIT, live));
};

interface BundleSegment {
  readonly parent: readonly { readonly random_id: string }[];
}

/** Saves an order of promotional bundles and shows an error if that fails. */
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
      tell(messageOf(error), 'danger');
      return NO;
    }
  }, NO);

/** Adds or changes a line in the current transaction or in a new one. */
export const insertIntoOrderInWrite = (
  db: CompanyStore,
  documentId: string,
  lineId: number,
  given: OrderItemObj,
): boolean => {
  const { order_item_id, random, status, log, ...line } = tidiedLine('order_item_table', given);
  const id = wholeNumber(lineId);
  return (
    savedDocument(db, documentId)?.put({ ...line, unit_price: line.unit_price ?? undefined }, id) ?? false
  );
};

export const updateOrderPkgGrp = (documentId: string, lineId: number, line: OrderItemObj): Answer =>
  answered((db) => insertIntoOrderInWrite(db, documentId, lineId, line));

/** Only lines with free items, packages, groups and catalogue groups have children. */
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

/** The only line to which the same goods can be added; "0" if there is none or more than one. */
export const getItemInfoInDocument = (
  line: LineFields & { readonly order_id: string },
): Promise<DocumentMatch | typeof NO> =>
  withCompanyDB<DocumentMatch | typeof NO>((db) => {
    const same = savedDocument(db, line.order_id)?.lineLike(tidied('order_item_table', line));
    return same ? { itemId: same.id, quantity: same.quantity } : NO;
  }, NO);

export const updateDiscountForOrderItems = ({
  orderId,
  discount,
  type,
}: OverallDiscount & { readonly orderId: string }): Answer =>
  answered((db) => savedDocument(db, orderId)?.discountAll({ discount: asNumber(discount), type }));

/** Stores required fields before the document is sent. */
export const insertDocumentRequired = ({
  order_id,
  ...entered
}: Partial<DocumentHeader> & { readonly order_id: string }): Answer =>
  answered((db) => savedDocument(db, order_id)?.changeHeader(entered));

interface OrderCopy {
  readonly old_order_id: string;
  readonly new_order_id: string;
  readonly new_customer: { readonly cust_code: string };
  readonly new_branch: { readonly branch_id: number } | false;
}

type CopiedOrder = Pick<Row<'order_table'>, 'salesperson_id' | 'doc_type'>;

/** Returns salesperson and type of the copy, or false if copying failed. */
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

export const deleteOrderItemById = (documentId: string, lineId: Id): Answer =>
  remove((db) => {
    if (!db.get('order_table', documentId)) return false;
    markLineDeleted(db, wholeNumber(lineId));
    renewMadeFrom(db, documentId);
  });

/** The same for lines of packages and groups. */
export const deletePackageByOrderCartId = (lineId: Id): Answer =>
  remove((db) => {
    const order_item_id = wholeNumber(lineId);
    markLineDeleted(db, order_item_id);
    const [line] = db.from('order_item_table').where({ order_item_id }).pick('order_id');
    if (line) renewMadeFrom(db, line.order_id);
  });

/** The salesperson's last changed document of the current type for the customer selected in the cart. */
export const doWeHaveOrderForThisCustomer = (): Promise<OrderListObj | undefined> =>
  withCompanyDB((db) => {
    const doc_type = currentDocumentType() ?? '';
    const salesperson_id = activeSalesperson();
    const { cust_code } = chosenCustomer(db, doc_type, ADD_ORDER, salesperson_id);
    const document = cust_code ? lastDocumentFor(db, { salesperson_id, cust_code, doc_type }) : undefined;
    return document && { ...loadDocument(db, document), order_status: TRANSFER_ORDER };
  }, undefined);
