import { companionsOf } from '@/documents/companions';
import { releasePayments } from '@/documents/companionTies';
import type { OrderListObj } from '@/documents/records';
import { REQ_TRANSFER_CONSIGNMENT, REQ_TRANSFER_MULTI_ORDER } from '@/foundation/constants/endpoints';
import { DELETED, NO, NOT_DELETED, TRANSFER_CART, YES, type YesNo } from '@/foundation/constants/values';
import { send } from '@/outbox/send';
import { sendAll } from '@/outbox/sendAll';
import { post, transfer } from '@/server/action/transfers';
import { isSet } from '@/server/replyFlags';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';

/** Sends saved documents by number. */

export {
  transferCheckInToAPI,
  transferOrderToAPI,
  transferStockTakeToAPI,
  transferStockTransferToAPI,
} from '@/server/action/transfers';
export { transferPaymentToAPI } from './sendPayments';

/** Includes documents made from it. Also returns `YES` if a cancellation has to wait for a connection. */
export const transferOrderAndRelatedDocuments = (
  documentId: string,
  cancelStatus = NOT_DELETED,
): Promise<YesNo> =>
  withCompanyDB<YesNo>(async (db) => {
    const as = cancelStatus === DELETED ? 'cancelled' : 'final';
    const { isTaken, isLater } = await send(db, 'document', documentId, as);
    return isTaken || isLater ? YES : NO;
  }, NO);

/** Like `transferOrderAndRelatedDocuments`, but rejects if it fails. */
export const transferOrderAndRelatedDocumentsAsync = async (
  documentId: string,
  cancelStatus = NOT_DELETED,
): Promise<void> => {
  const answer = await transferOrderAndRelatedDocuments(documentId, cancelStatus);
  if (answer !== YES) throw new Error('The server did not accept the document');
};

/** Sends a saved document in the state given by its status. Returns its number if the server accepted it. */
export const getDataOfCustomerAndProduct = (
  { order_id, order_status }: Pick<OrderListObj, 'order_id' | 'order_status'>,
  _lines?: unknown,
  cancelStatus = NOT_DELETED,
): Promise<string> =>
  withCompanyDB<string>(async (db) => {
    const as = order_status === TRANSFER_CART ? 'draft' : 'final';
    const { isTaken } = await send(db, 'document', order_id, cancelStatus === DELETED ? 'cancelled' : as);
    return isTaken ? order_id : NO;
  }, NO);

export const getDataOfCustomerAndProductAsync = getDataOfCustomerAndProduct;

const sendPaymentOf = async (db: CompanyStore, documentId: string, as: SentAs): Promise<YesNo> => {
  const payment = companionsOf(db, documentId).find(({ kind }) => kind === 'payment');
  if (!payment) return NO;
  const { isTaken, isLater } = await send(db, 'payment', payment.id, as);
  return isTaken || isLater ? YES : NO;
};

/** Sends the payment of a document. */
export const getPaymentAndTransfer = (documentId: string): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => sendPaymentOf(db, documentId, 'final'), NO);

/** Cancels the payment of a document. Online payments are kept as independent records. */
export const inactivePaymentByDocId = (documentId: string): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    releasePayments(db, documentId);
    return sendPaymentOf(db, documentId, 'cancelled');
  }, NO);

/** Sends the stock take from which a document was created. */
export const transferStockDataByDocumentId = (documentId: string): Promise<YesNo> =>
  withCompanyDB<YesNo>(async (db) => {
    const counted = db.from('saved_stock_take').where({ doc_ref_id: documentId }).first();
    return counted && (await send(db, 'stockTake', String(counted.st_id))).isTaken ? YES : NO;
  }, NO);

/** Returns the document's number if the server accepted it. */
export const transferBundleEvent = async (documentId: string): Promise<string> =>
  (await transferOrderAndRelatedDocuments(documentId)) === YES ? documentId : NO;

/** Sends the documents of a visit that are still stored. Returns whether all were accepted. */
export const makeOrderObjectBasedOnCheckin = (documentIds: readonly string[]): Promise<boolean> =>
  withCompanyDB(async (db) => {
    const stored = db.from('order_table').where(among('order_id', documentIds)).pick('order_id');
    const ids = stored.map(({ order_id }) => order_id);
    return (await sendAll(db, 'document', ids)).taken === ids.length;
  }, false);

type Id = string | number;

export const transferConsignmentToAPI = transfer(REQ_TRANSFER_CONSIGNMENT, 'consign_id', isSet);

/** Sends several documents with their stock takes. Returns those that were accepted. */
export const transferMultipleOrderToAPI = async (documents: {
  readonly order: readonly unknown[];
  readonly stock: readonly unknown[];
}): Promise<readonly { readonly order_id: Id }[] | typeof NO> => {
  const answer = await post(REQ_TRANSFER_MULTI_ORDER, documents, {});
  const taken = answer.ok ? answer.reply.api?.data : undefined;
  return Array.isArray(taken) ? taken : NO;
};
