/*
 * Describes how a sales document passes through the outbox, on top of what `storedIn` supplies for
 * `order_table`. `wireRecord` turns the stored rows into an order plus its knock-off rows, and
 * `post`, `kept` and `noted` work on that pair. Related records are not sent here: `parts` and
 * `after` only return items for them. A credit note returned that way has the same kind, and its
 * `madeFor` makes `wireRecord` build it from the credited document.
 */
import { companionsOf } from '@/documents/companions';
import { alignPayment, noteSentApart, releasePayments } from '@/documents/companionTies';
import { documentContents } from '@/documents/documentContent';
import { hasLines } from '@/documents/hasLines';
import { takeFromCart } from '@/documents/selfOrder/finishOrder';
import {
  creditNoteFor,
  type OutgoingDocument,
  outgoingCreditNote,
  outgoingDocument,
} from '@/documents/transfer/outgoingDocument';
import { NOT_DELETED, TRANSFER_CART, TRANSFER_ORDER } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { transferOrderToAPI } from '@/server/action/transfers';
import { v3api_createCreditNoteKnockoff } from '@/server/rest/v3api_post';
import { releaseStock } from '@/storage/access/runningStock';
import { deleteDocument } from '@/storage/delete/documents';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Item, type Kind, type PostOptions, type Reply, replyTo, storedIn } from '../kind';
import { outboxText } from '../outboxTexts';

/** Sales documents of all seven types. */

const customerOf = (db: CompanyStore, id: string) => {
  const cust_code = db.get('order_table', id)?.cust_code ?? '';
  return { cust_code, customer: db.get('customer_table', cust_code) };
};

/** Only the number is needed to cancel a document. */
const whatIsMissing = (db: CompanyStore, { id, as }: Item): string | undefined => {
  if (as === 'cancelled') return undefined;
  const { cust_code, customer } = customerOf(db, id);
  if (!customer) return `${currentLanguage.language().no_cust_record}: ${cust_code}`;
  return hasLines(db, id) ? undefined : outboxText('no_items');
};

const creditNote = (db: CompanyStore, { id, as }: Item): Item[] => {
  const note = creditNoteFor(db, id, as);
  return note ? [{ kind: 'document', madeFor: id, ...note }] : [];
};

/**
 * Delivery orders and payments are sent only after the document was accepted. The credit note is sent before it,
 * but also cancelled after it.
 */
const after = (db: CompanyStore, item: Item): Item[] => {
  const { id, as } = item;
  const counted = isOn(flags.app_stocktake)
    ? db.from('saved_stock_take').where({ doc_ref_id: id }).pick('st_id')
    : [];
  // A linked stock take goes as final even when the document is a draft or cancelled. Its numeric
  // id becomes text because items carry string ids.
  const stockTakes = counted.map(
    ({ st_id }): Item => ({ kind: 'stockTake', id: String(st_id), as: 'final' }),
  );
  if (as === 'draft') return stockTakes;
  if (as === 'final') alignPayment(db, id);
  else releasePayments(db, id);
  // Credit notes are left out because `creditNote` adds them below for a cancellation, and `parts`
  // does so for the other states. Cancelling a document with one other companion here and one
  // stock take returns the credit note, if any, the companion as cancelled and the stock take as
  // final.
  const followers = companionsOf(db, id).filter(({ role, isHere }) => isHere && role !== 'credits');
  return [
    ...(as === 'cancelled' ? creditNote(db, item) : []),
    ...followers.map((companion): Item => ({ kind: companion.kind, id: companion.id, as })),
    ...stockTakes,
  ];
};

/** A final credit note is accepted only after the server has also replied to its knock-off. */
const post = async ({ order, knockOff }: OutgoingDocument, options: PostOptions): Promise<Reply> => {
  if (!order) return { isTaken: true };
  const reply = await replyTo(order.order_id, (onRefused) =>
    transferOrderToAPI(order, { ...options, onRefused }),
  );
  // The knock-off is posted only for an accepted order, so a refusal ends here, as does an order
  // without knock-off rows.
  if (!reply.isTaken || knockOff.length === 0) return reply;
  let refusal: string | undefined;
  const isKnockedOff = await v3api_createCreditNoteKnockoff(knockOff, options.client, (reason) => {
    refusal = outboxText('not_deducted', { id: order.order_id, reason });
  });
  // A reason passed to the callback counts as a reply too. If the call returns false with a
  // reason, a final note is still taken and carries the warning, provided its first row isn't
  // cancelled. False without a reason leaves it not taken, but a draft is taken either way.
  const hasReply = isKnockedOff !== false || refusal !== undefined;
  const isDeducted = options.as === 'final' && knockOff[0]?.cancel_status === NOT_DELETED;
  return { isTaken: hasReply || options.as === 'draft', ...(isDeducted && { warning: refusal }) };
};

export const document: Kind = {
  ...storedIn('order_table', 'order_id', 'salesperson_id'),
  contents: documentContents,
  nameOf: (db, id) => {
    const { cust_code, customer } = customerOf(db, id);
    // Without a customer record the code stands in, as in "A1 · C7"; without a code the number
    // stands alone.
    return [id, customer?.cust_company_name ?? cust_code].filter(Boolean).join(' · ');
  },
  whatIsMissing,
  needsItsCompany: true,
  parts: (db, item) => (item.as === 'cancelled' ? [] : creditNote(db, item)),
  after,
  onTaken: (db, { id, as }) => {
    if (as !== 'final') return;
    takeFromCart(db, id);
    noteSentApart(db, 'document', id);
  },
  wireRecord: (db, { id, as, madeFor }, sentAt) =>
    madeFor ? outgoingCreditNote(db, madeFor, id, as, sentAt) : outgoingDocument(db, id, as, sentAt),
  kept: ({ order, knockOff }: OutgoingDocument, isFinal) => ({
    order: { ...order, order_status: isFinal ? TRANSFER_ORDER : TRANSFER_CART, cancel_status: NOT_DELETED },
    knockOff,
  }),
  // Only the first knock-off row is noted; for an empty list the value is `undefined`.
  noted: ({ knockOff: [sent] }: OutgoingDocument) => ({ knock_off: sent && JSON.stringify(sent) }),
  post,
  remove: (db, order_id) => {
    releaseStock(db, order_id);
    deleteDocument(db, order_id);
    db.from('branch_order').where({ order_id }).delete();
  },
};
