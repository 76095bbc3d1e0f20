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
import { DownloadManager } from '../sync/DownloadManager';
import { isOne, isSet } from '../verdicts';
import { watchWork } from '../watchWork';
import { insertProductList, insertWarehouseStock } from '../writers/products';
import { type ActionReply, sendAction } from './client';

/**
 * Hands finished records over to the back office. Callers delete their copy of a record that was taken,
 * so it counts as taken only when the reply repeats its id.
 */

type Id = string | number;

interface TransferOptions {
  /** The company that it belongs to, if not the active one. */
  readonly client?: string;
  /** How new the record is: the office refuses what is older than what it has. */
  readonly sentAt?: Date;
  /** Hears the office's refusal in words. It hears nothing when no readable answer came. */
  readonly onRefused?: (reason: string) => void;
}

/** Numbers may come back as texts. */
const repeats = ({ api }: ActionReply, field: string, id: Id): boolean =>
  isSet(api?.[field]) && String(api?.[field]) === String(id);

/** Nobody can change a record while it is on its way: an office that has gone silent must not hold it. */
export const post = (action: string, object: unknown, { client, sentAt }: TransferOptions) =>
  sendAction(action, { object, ...(sentAt && { sent_at: sentAt }) }, client, {
    isWorthWaiting: isOfficeThere,
  });

const reasonIn = ({ key, message }: ActionReply): string => message || `Error ${key}`;

/** Sends the records of one kind; answers a record's id when it was taken, else `NO`. */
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
    if (accepts(reply.key)) return repeats(reply, idField, id) ? id : NO;
    if (reply.key !== undefined) options.onRefused?.(reasonIn(reply));
    return NO;
  };

export const transferPaymentToAPI = transfer(REQ_TRANSFER_PAYMENT, 'payment_id', isOne);
export const transferStockTakeToAPI = transfer(REQ_TRANSFER_STOCK_TAKE, 'st_id', isOne);
export const transferStockTransferToAPI = transfer(REQ_TRANSFER_STOCKTRANSFER, 'st_code', isSet);
export const transferCheckInToAPI = transfer(REQ_TRANSFER_CHECK_IN, 'check_in_id', isSet);

/** Why a document was sent back. Others are for the caller: 4 means earlier invoices wait for approval. */
const STOCK_CHANGED = 3;
const OUT_OF_STOCK = 5;

/** Products come with the addresses of their pictures; without a connection the device shows its own copies. */
const withOwnPicture = (product: ServerRecord): ServerRecord => ({
  ...product,
  image_url: getFilePath(asText(product.image_url)),
});

/** Stock and products as they are after an accepted document. */
const storeStock = async ({ api }: ActionReply): Promise<void> => {
  if (api?.warehouse_stock) await insertWarehouseStock(api.warehouse_stock);
  if (api?.productList) await insertProductList(recordsOf(api.productList).map(withOwnPicture));
};

/**
 * The document's id when it was taken; else `NO` or the server's reason, as it comes. Without `onRefused`
 * the user is told of those reasons that he can do something about.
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
