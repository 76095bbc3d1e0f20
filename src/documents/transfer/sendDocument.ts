import { CREDIT, DELETED, NO, NOT_DELETED, SALES, YES } from '@/foundation/constants/flags';
import { KEY_ASSISTANT, KEY_DRIVER } from '@/foundation/constants/keys';
import { showAlert } from '@/foundation/helper/alerts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { flush } from '@/platform/sqlite';
import { transferOrderToAPI, transferPaymentToAPI } from '@/server/action/transfers';
import { v3api_createCreditNoteKnockoff } from '@/server/rest/v3api_post';
import { turns } from '@/server/sync/turns';
import { adjustWarehouseStock } from '@/server/writers/runningStock';
import { prefValues } from '@/storage/access/preferenceRows';
import { inactivePaymentByDocId, transferPaymentByDocId } from '@/storage/delete/payments';
import { openedActiveDB, withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { branchDataOfDocument } from '../branchOrders';
import type { OrderItemObj } from '../records';
import { totalsOfLines } from '../totals';
import { creditNoteFor } from './creditNote';
import { CreditNoteKnockOff } from './knockOff';
import { noteAnswer, type OfficeAnswer } from './officeAnswer';
import { isCancelled, isFinal, type Sending } from './sending';
import { transferStockDataByDocumentId } from './stockTake';
import { type DocumentToSend, type TransferAPIObj, wireRecord } from './wireRecord';

/**
 * Sends one document with all that belongs to it. Whatever went wrong, it can be sent again: the office
 * replaces what it has under the same number.
 */

/** The document's number when the office has taken it, else `NO` or the office's reason. */
type Outcome = string | number;

const NO_ITEMS = 'No items found. Please seek for help from support';

/** What comes back is in the credit note. Exchanged goods may be named as cancelled. */
const linesToSend = (sending: Sending): readonly OrderItemObj[] => {
  if (sending.type === CREDIT) return sending.lines;
  const sold = sending.lines.filter((line) => !line.is_return);
  if (!isFinal(sending) || isOn(flags.app_exchange_include_invoice)) return sold;
  return sold.map((line) => (line.is_exchange ? { ...line, status: DELETED } : line));
};

const recordOf = (
  db: CompanyStore,
  { document, type, cancelStatus, placeOf = document.order_id }: Sending,
  lines: readonly OrderItemObj[],
): TransferAPIObj => {
  const { order_id } = document;
  const cust_code = document.cust_code ?? '';
  const live = lines.filter((line) => line.status === NOT_DELETED);
  const crew = prefValues(db, activeSalesperson(), [KEY_DRIVER, KEY_ASSISTANT]);
  return wireRecord({
    document,
    type,
    cancelStatus,
    lines,
    customer: db.get('customer_table', cust_code) ?? { cust_code },
    totals: totalsOfLines(db, type, live),
    place: branchDataOfDocument(db, placeOf),
    driver: crew[KEY_DRIVER] ?? '',
    assistant: crew[KEY_ASSISTANT] ?? '',
    stored: db.get('order_table', order_id),
    deletedLines: db.from('order_item_table').where({ order_id, status: DELETED }).all(),
    now: new Date(),
  });
};

/**
 * Sends what follows a document that was taken. False: some of it is made from the document, which
 * therefore has to stay and be sent again.
 */
const sendRest = async (sending: Sending): Promise<boolean> => {
  const { document, lines, type, cancelStatus } = sending;
  const { order_id } = document;
  const knockOff = type === CREDIT ? CreditNoteKnockOff.from(document, lines, cancelStatus) : [];
  const knockedOff = knockOff.length === 0 || v3api_createCreditNoteKnockoff(knockOff);
  // A draft will be sent again; its payment can still change.
  if (!isFinal(sending) && !isCancelled(sending)) return true;
  if ((await knockedOff) === false) return false;
  if (isCancelled(sending)) {
    if (!(await inactivePaymentByDocId(order_id, transferPaymentToAPI))) return false;
  } else {
    await transferPaymentByDocId(order_id, transferPaymentToAPI);
  }
  await adjustWarehouseStock(document, true);
  return true;
};

/** Why the office could not use the document. One that is cancelled needs nothing but its number. */
const whatIsMissing = (db: CompanyStore, sending: Sending): string | undefined => {
  if (isCancelled(sending)) return undefined;
  const { cust_code } = sending.document;
  const hasCustomer = db
    .from('customer_table')
    .where({ cust_code: cust_code ?? '' })
    .exists();
  if (!hasCustomer) return `${currentLanguage.language().no_cust_record}: ${cust_code}`;
  return sending.lines.length === 0 ? NO_ITEMS : undefined;
};

const send = async (
  db: CompanyStore,
  sending: Sending,
  onRefused: (reason: string) => void,
): Promise<Outcome> => {
  const missing = whatIsMissing(db, sending);
  if (missing) {
    onRefused(missing);
    return NO;
  }
  const { order_id } = sending.document;

  const creditNote = creditNoteFor(db, { ...sending, onRefused });
  if (creditNote) {
    await flush();
    const credited = await sendDocument(db, creditNote);
    if (credited !== creditNote.document.order_id) return credited;
  }
  const sold = linesToSend(sending);
  if (sold.length === 0 && !isCancelled(sending)) return YES;

  // Somebody may work for another company by now, and again when the answer is there.
  const isStillAtWork = () => openedActiveDB() === db;
  if (!isStillAtWork()) return NO;
  if (isOn(flags.app_stocktake)) transferStockDataByDocumentId(order_id);
  const taken = await transferOrderToAPI(recordOf(db, sending, sold), onRefused);
  if (taken !== order_id) return taken || NO;
  return isStillAtWork() && (await sendRest(sending)) ? order_id : NO;
};

const waySent = (sending: Sending): OfficeAnswer['sent'] => {
  if (isCancelled(sending)) return 'cancelled';
  return isFinal(sending) ? 'final' : 'draft';
};

/** Until an answer comes it is open whether the office has the document, even if the app ends meanwhile. */
const sendAndNote = async (db: CompanyStore, sending: Sending): Promise<Outcome> => {
  const { order_id } = sending.document;
  const open: OfficeAnswer = { sent: waySent(sending), at: Date.now(), isTaken: false };
  noteAnswer(db, order_id, open);
  let reason: string | undefined;
  const outcome = await send(db, sending, (why) => {
    reason = why;
    (sending.onRefused ?? showAlert)(why);
  });
  noteAnswer(db, order_id, { ...open, isTaken: outcome === order_id || outcome === YES, reason });
  return outcome;
};

const turnOf = new Map<string, ReturnType<typeof turns>>();

/** Sends of one document wait for each other: a draft on a slow line must not arrive after the final one. */
export const sendDocument = (db: CompanyStore, sending: Sending): Promise<Outcome> => {
  const { order_id } = sending.document;
  const inTurn = turnOf.get(order_id) ?? turns(1);
  turnOf.set(order_id, inTurn);
  return inTurn(() => sendAndNote(db, sending));
};

/**
 * Sends a document, be it in the cart or stored, and answers once: with its number when the office has all
 * of it; `YES` when all of it came back, so that only its credit note was sent; else `NO` or the office's
 * reason. Nothing is removed here but the payment, when the office has taken that.
 */
export const getDataOfCustomerAndProduct = (
  document: DocumentToSend,
  lines: readonly OrderItemObj[],
  cancelStatus: number = NOT_DELETED,
): Promise<Outcome> => {
  const current = currentDocument.doc() || SALES;
  return withActiveDB<Outcome>((db) => {
    const type = db.get('order_table', document.order_id)?.doc_type || current;
    return sendDocument(db, { document, lines, type, cancelStatus });
  }, NO);
};
