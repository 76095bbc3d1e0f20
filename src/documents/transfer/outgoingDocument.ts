import {
  CREDIT,
  DELETED,
  DORDER,
  NOT_DELETED,
  ORDER_FROM_CUSTOMER,
  SALES,
  TRANSFER_CART,
  TRANSFER_ORDER,
} from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags, isOn } from '@/foundation/state/flags';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { presentProductCode } from '@/storage/access/formerCodes';
import { readPreference } from '@/storage/access/userPreferences';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore } from '@/storage/schema/tables';
import { branchDataOfDocument } from '../branchOrders';
import { creditNoteOf } from '../companions';
import { from_store, loadDocument } from '../loadDocument';
import type { LoadedLine, OrderItemObj, OrderListObj } from '../records';
import { totalsOfLines } from '../totals';
import { type BundleOrderRecord, bundleOrderRecord } from './bundleOrderRecord';
import { CreditNoteKnockOff, type CreditNoteKnockOffDocument } from './knockOff';
import { presentCustomer, withPresentProducts } from './presentCodes';
import { selfOrderRecord, type TransferAPIObj_SelfOrder } from './selfOrderRecord';
import { type TransferAPIObj, wireRecord } from './wireRecord';

/** The records that are sent for a stored document. */

export interface OutgoingDocument {
  /** `undefined` if all goods were returned, because then only the credit note is sent. */
  readonly order: TransferAPIObj | BundleOrderRecord | TransferAPIObj_SelfOrder | undefined;
  /** The invoices that a credit note reduces, or no longer reduces. */
  readonly knockOff: readonly CreditNoteKnockOffDocument[];
}

type Credited = Pick<LoadedLine, 'is_return' | 'is_exchange'>;

/** Returned goods and, for final documents, exchanged goods if the company credits them. */
const creditable = <Line extends Credited>(lines: readonly Line[], as: SentAs): readonly Line[] => {
  const hasExchanged = as !== 'draft' && isOn(flags.app_exchange_include_cn);
  return lines.filter((line) => line.is_return || (hasExchanged && line.is_exchange));
};

/**
 * A credit note credits its lines itself, and the goods of a delivery order are credited with the invoice that it was
 * made from.
 */
const creditedLines = (
  db: CompanyStore,
  { order_id, doc_type, OrderItemsList }: OrderListObj,
  as: SentAs,
): readonly OrderItemObj[] => {
  const isOfInvoice = doc_type === DORDER && Boolean(db.get('order_table', order_id)?.made_content);
  return doc_type === CREDIT || isOfInvoice ? [] : creditable(OrderItemsList, as);
};

const deletedLines = (db: CompanyStore, order_id: string) =>
  db.from('order_item_table').where({ order_id, status: DELETED }).all();

/** Returned goods are sent in the credit note. Exchanged goods may be sent as cancelled lines. */
const soldLines = ({ OrderItemsList }: OrderListObj, as: SentAs): readonly OrderItemObj[] => {
  const sold = OrderItemsList.filter((line) => !line.is_return);
  if (as === 'draft' || isOn(flags.app_exchange_include_invoice)) return sold;
  return sold.map((line) => (line.is_exchange ? { ...line, status: DELETED } : line));
};

/** A draft may have knocked off invoices that the document no longer names. */
const knockOffOf = (
  now: readonly CreditNoteKnockOffDocument[],
  noted: string | null | undefined,
): readonly CreditNoteKnockOffDocument[] => {
  const before = parseJson(noted);
  if (now.length > 0 || !before) return now;
  return [{ ...(before as CreditNoteKnockOffDocument), cancel_status: DELETED }];
};

interface Content {
  readonly document: OrderListObj;
  readonly type: string;
  readonly lines: readonly OrderItemObj[];
  readonly deleted: readonly OrderItemObj[];
  /** The document whose branch and position are sent. */
  readonly placeOf: string;
}

const recordOf = (
  db: CompanyStore,
  { document, type, lines, deleted, placeOf }: Content,
  as: SentAs,
  sentAt: Date,
): OutgoingDocument => {
  const { order_id, sales_person_id } = document;
  const customer = presentCustomer(db, document.cust_code ?? '');
  const codeNow = (code: string) => presentProductCode(db, code);
  const cancelStatus = as === 'cancelled' ? DELETED : NOT_DELETED;
  // The server rejects records older than its own, for example a delayed draft.
  const sent = {
    ...document,
    cust_code: customer.cust_code,
    order_status: as === 'draft' ? TRANSFER_CART : TRANSFER_ORDER,
    updated_at: sentAt,
  };
  const order = wireRecord({
    document: sent,
    type,
    cancelStatus,
    lines,
    customer,
    totals: totalsOfLines(
      db,
      type,
      lines.filter((line) => line.status === NOT_DELETED),
    ),
    place: branchDataOfDocument(db, placeOf),
    driver: readPreference('driver', db, sales_person_id) ?? '',
    assistant: readPreference('assistant', db, sales_person_id) ?? '',
    stored: db.get('order_table', order_id),
    deletedLines: deleted,
    now: sentAt,
  });
  const knockOff = type === CREDIT ? CreditNoteKnockOff.from(sent, lines, cancelStatus, codeNow) : [];
  return {
    order: { ...order, OrderitemList: withPresentProducts(db, order.OrderitemList) },
    knockOff: knockOffOf(knockOff, db.get('outbox', `document:${order_id}`)?.knock_off),
  };
};

/** `undefined` if the document is no longer stored. */
export const outgoingDocument = (
  db: CompanyStore,
  order_id: string,
  as: SentAs,
  sentAt: Date,
): OutgoingDocument | undefined => {
  const stored = db.get('order_table', order_id);
  if (!stored) return undefined;
  if (stored.has_event_items) return { order: bundleOrderRecord(db, stored, as, sentAt), knockOff: [] };
  if (stored.order_from === ORDER_FROM_CUSTOMER) {
    return { order: selfOrderRecord(db, stored, as, sentAt), knockOff: [] };
  }
  const document = loadDocument(db, stored);
  const type = document.doc_type || SALES;
  const lines = type === CREDIT ? document.OrderItemsList : soldLines(document, as);
  const goesAsCredit = lines.length === 0 && document.OrderItemsList.length > 0 && as !== 'cancelled';
  if (goesAsCredit) return { order: undefined, knockOff: [] };
  const deleted = deletedLines(db, order_id);
  return recordOf(db, { document, type, lines, deleted, placeOf: order_id }, as, sentAt);
};

const creditContent = (db: CompanyStore, sale: OrderListObj, as: SentAs) => {
  const known = creditNoteOf(db, sale.order_id);
  const note = known && from_store(db, known.id);
  const lines = new Map(
    [...(note?.OrderItemsList ?? []), ...creditedLines(db, sale, as)].map((line) => [
      line.order_item_id,
      line,
    ]),
  );
  return { known, note, lines: [...lines.values()] };
};

/** Notes the number as that of a refused credit note: the server doesn't have it, and a retry uses it again. */
const reserveNumber = (db: CompanyStore, { order_id, sales_person_id }: OrderListObj): string =>
  db.write(() => {
    const record_id = takeDocumentId(db, sales_person_id, CREDIT);
    const note = { kind: 'document', record_id, salesperson_id: sales_person_id, made_for: order_id };
    db.upsert('outbox', { ...note, entry_id: `document:${record_id}`, sent_as: 'final', answer: 'refused' });
    return record_id;
  });

/**
 * The credit note to send before a sale; `undefined` if there is nothing to credit or cancel. A credit note
 * that may already be final isn't sent as a draft again.
 */
export const creditNoteFor = (
  db: CompanyStore,
  saleId: string,
  as: SentAs,
): { readonly id: string; readonly as: SentAs } | undefined => {
  const sale = from_store(db, saleId);
  if (!sale) return undefined;
  const { known, lines } = creditContent(db, sale, as);
  if (known ? as === 'draft' && known.state === 'final' : as === 'cancelled' || lines.length === 0) {
    return undefined;
  }
  return {
    // Kept until the sale has been sent, so that a retry doesn't credit twice.
    id: known?.id ?? reserveNumber(db, sale),
    // An earlier attempt may have credited lines that were removed since.
    as: lines.length === 0 ? 'cancelled' : as,
  };
};

/** Uses the header of the sale unless the credit note is stored. */
export const outgoingCreditNote = (
  db: CompanyStore,
  saleId: string,
  order_id: string,
  as: SentAs,
  sentAt: Date,
): OutgoingDocument | undefined => {
  const sale = from_store(db, saleId);
  if (!sale) return undefined;
  const { note, lines } = creditContent(db, sale, as);
  const document = { ...(note ?? sale), order_id };
  // An earlier attempt may have credited goods that were removed since, or that the sale credits after a conversion.
  const ofSale = creditable([...deletedLines(db, saleId), ...sale.OrderItemsList], as);
  const others = ofSale.filter((line) => !lines.includes(line)).map((line) => ({ ...line, status: DELETED }));
  const deleted = [...deletedLines(db, order_id), ...others];
  return recordOf(db, { document, type: CREDIT, lines, deleted, placeOf: saleId }, as, sentAt);
};
