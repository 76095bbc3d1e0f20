import {
  INVALID,
  REQ_TRANSFER_CHECK_IN,
  REQ_TRANSFER_ORDER,
  REQ_TRANSFER_PAYMENT,
  REQ_TRANSFER_STOCK_TAKE,
  REQ_TRANSFER_STOCKTRANSFER,
} from '@/foundation/constants/endpoints';
import { EMPTY, NO } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';
import { tell } from '@/foundation/messages';
import { asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { activeCompany } from '@/storage/files/companyList';
import { getFilePath } from '../pictures';
import { isOfficeThere } from '../reachability';
import { isOne, isSet } from '../replyFlags';
import { DownloadManager } from '../sync/DownloadManager';
import { watchWork } from '../watchWork';
import { insertProductList, insertWarehouseStock } from '../writers/products';
import { type ActionReply, sendAction } from './client';

/**
 * Sends finished records to the server. Callers delete accepted records, so a transfer succeeds only if the
 * reply repeats the record's id.
 */

type Id = string | number;

interface TransferOptions {
  /** The record's company; defaults to the active one. */
  readonly client?: string;
  /** Time of the record. The server rejects records older than its own. */
  readonly sentAt?: Date;
  /** Called with the reason if the server refuses the record, but not if there is no valid reply. */
  readonly onRefused?: (reason: string) => void;
}

/** The server may return numbers as texts. */
const repeats = ({ api }: ActionReply, field: string, id: Id): boolean =>
  isSet(api?.[field]) && String(api?.[field]) === String(id);

/** Records can't be edited while they are being sent, so stop waiting early if the server is down. */
export const post = (action: string, object: unknown, { client, sentAt }: TransferOptions) =>
  sendAction(action, { object, ...(sentAt && { sent_at: sentAt }) }, client, {
    isWorthWaiting: isOfficeThere,
  });

/** Accepting a record without repeating its id is no valid reply. */
const isRefusal = ({ key = EMPTY }: ActionReply): boolean => key !== EMPTY && !isOne(key);

const reasonIn = ({ key, message }: ActionReply): string => message || `Error ${key}`;

/**
 * Creates a function that sends records of one type. It returns the record's id if it was accepted, or else
 * `NO`.
 */
export const transfer =
  <Field extends string>(action: string, idField: Field, accepts: (key: unknown) => boolean) =>
  async <Given extends Id>(
    record: Readonly<Record<Field, Given>>,
    options: TransferOptions = {},
  ): Promise<Given | typeof NO> => {
    const id = record[idField];
    const answer = await post(action, record, options);
    if (!answer.ok) return NO;
    const { reply } = answer;
    if (accepts(reply.key) && repeats(reply, idField, id)) return id;
    if (isRefusal(reply)) options.onRefused?.(reasonIn(reply));
    return NO;
  };

export const transferPaymentToAPI = transfer(REQ_TRANSFER_PAYMENT, 'payment_id', isOne);
export const transferStockTakeToAPI = transfer(REQ_TRANSFER_STOCK_TAKE, 'st_id', isOne);
export const transferStockTransferToAPI = transfer(REQ_TRANSFER_STOCKTRANSFER, 'st_code', isSet);
export const transferCheckInToAPI = transfer(REQ_TRANSFER_CHECK_IN, 'check_in_id', isSet);

/**
 * Reasons for rejecting a document. Callers handle the others, for example 4: earlier invoices wait for
 * approval.
 */
const STOCK_CHANGED = 3;
const OUT_OF_STOCK = 5;

/** Replies contain the web addresses of pictures. Using the stored copies keeps them visible offline. */
const withOwnPicture = (product: ServerRecord): ServerRecord => ({
  ...product,
  image_url: getFilePath(asText(product.image_url)),
});

/** Stores the stock and products that are returned with an accepted document. */
const storeStock = async ({ api }: ActionReply): Promise<void> => {
  if (api?.warehouse_stock) await insertWarehouseStock(api.warehouse_stock);
  if (api?.productList) await insertProductList(recordsOf(api.productList).map(withOwnPicture));
};

/**
 * Returns the document's id if it was accepted, or else `NO` or the server's reason code. Without
 * `onRefused`, the user sees a message if they can solve the problem.
 */
export const transferOrderToAPI = async <Given extends Id>(
  document: { readonly order_id: Given },
  options: TransferOptions = {},
): Promise<Id> => {
  const stillAtWork = watchWork();
  const isOfOther = options.client !== undefined && options.client !== activeCompany();
  const answer = await post(REQ_TRANSFER_ORDER, document, options);
  if (!answer.ok) return answer.error === INVALID ? EMPTY : NO;
  const { key = EMPTY, message = '' } = answer.reply;
  if (isOne(key)) {
    if (!repeats(answer.reply, 'order_id', document.order_id)) return NO;
    if (!isOfOther && stillAtWork()) storeStock(answer.reply);
    return document.order_id;
  }
  const reason = readNumber(key);
  if (reason === STOCK_CHANGED && !isOfOther) DownloadManager.selfOrderInstantDownload();
  if (options.onRefused) {
    if (key !== EMPTY) options.onRefused(reasonIn(answer.reply));
  } else if (reason === STOCK_CHANGED || reason === OUT_OF_STOCK) tell(message);
  return reason === STOCK_CHANGED ? NO : key;
};
