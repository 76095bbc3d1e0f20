import { sumAmounts, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { among, any, eq } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import {
  type Companion,
  companionsOf,
  isTied,
  paidBefore,
  type SentApart,
  sentApart,
  soldNow,
  sourcesOf,
} from './companions';
import { isDocumentHere, isOfOwnOrder } from './payments/documentPayment';
import { amountToPay } from './totals';

/** Keeps payments in line with their document. Releases records from the document they belong to. */

/** Independent payments stay when the document is deleted. */
export const releasePayments = (db: CompanyStore, documentId: string): void => {
  const released = companionsOf(db, documentId).filter(
    (companion) => companion.kind === 'payment' && !isTied(companion),
  );
  const ids = released.map(({ id }) => id);
  db.from('salesperson_payment')
    .where(among('payment_id', ids))
    .update({ with_doc_id: '', left_doc_id: documentId });
};

/** Ties released payments to their document again. */
export const tieAgain = (
  db: CompanyStore,
  released: { readonly payment_id: string } | { readonly left_doc_id: string; readonly cust_code: string },
): void => {
  const payments = db.from('salesperson_payment').where({ ...released, with_doc_id: '' });
  for (const { payment_id, left_doc_id } of payments.pick('payment_id', 'left_doc_id')) {
    if (!left_doc_id) continue;
    db.upsert('salesperson_payment', { payment_id, with_doc_id: left_doc_id, left_doc_id: null });
  }
};

/** Unlinks a document from its source, so that it stays when the source is deleted. */
export const separate = (db: CompanyStore, source: string, made: string): void =>
  db.write(() => {
    const forget = (order_id: string, other: string): void => {
      const listed = db.get('order_table', order_id)?.ref_docs;
      if (listed) db.upsert('order_table', { order_id, ref_docs: listed.filter((id) => id !== other) });
    };
    forget(source, made);
    forget(made, source);
    db.from('outbox').where({ record_id: made, made_for: source }).update({ made_for: null });
  });

/** The documents on this device that a record was made for. */
const madeFor = (db: CompanyStore, kind: Companion['kind'], id: string): readonly string[] => {
  if (kind === 'document') return sourcesOf(db, kind, id);
  // The document may get the payer of a released payment again.
  tieAgain(db, { payment_id: id });
  const [payment] = db.from('salesperson_payment').where({ payment_id: id }).pick('with_doc_id');
  return [payment?.with_doc_id ?? ''].filter((number) => isDocumentHere(db, number));
};

/** The customer who paid online or got a link; "" for other records. */
const payerOf = (db: CompanyStore, kind: Companion['kind'], id: string): string => {
  const payment = db.from('salesperson_payment').where({ payment_id: kind === 'payment' ? id : '' });
  return payment.where(any(eq('is_paid', true), eq('has_link', true))).pick('cust_code')[0]?.cust_code ?? '';
};

/** What is noted on a document, whether it is saved or still being entered. */
const notedOn = (db: CompanyStore, order_id: string): readonly SentApart[] =>
  (['order_table', 'document_draft'] as const).flatMap((table) =>
    db.from(table).where({ order_id }).pick('sent_apart').flatMap(sentApart),
  );

const note = (db: CompanyStore, order_id: string, companions: readonly SentApart[]): void => {
  const sent_apart = JSON.stringify(companions);
  db.from('order_table').where({ order_id }).update({ sent_apart });
  db.from('document_draft').where({ order_id }).update({ sent_apart });
};

/**
 * Records on the source document that a companion was sent separately. Call it in the transaction that
 * removes the companion from the device: the server keeps the companion even if the document is deleted.
 */
export const noteSentApart = (db: CompanyStore, kind: Companion['kind'], id: string): void => {
  const payer = payerOf(db, kind, id);
  for (const order_id of madeFor(db, kind, id)) {
    const companion = companionsOf(db, order_id).find((other) => other.kind === kind && other.id === id);
    if (!companion) continue;
    const soldThen = soldNow(db, order_id);
    const sent = { ...companion, state: 'independent', isHere: false, soldThen, payer } as const;
    note(db, order_id, [...notedOn(db, order_id), sent]);
  }
};

/** Leaves online payments at the office to the former customer, who made them, and returns those. */
export const leaveToPayer = (db: CompanyStore, order_id: string, former: string): readonly Companion[] => {
  const noted = notedOn(db, order_id).map((companion) => ({
    payer: companion.kind === 'payment' ? former : '',
    ...companion,
  }));
  if (noted.length > 0) note(db, order_id, noted);
  return noted.filter(({ payer }) => payer !== '' && presentCustomerCode(db, payer) === former);
};

/** Updates the customer and the outstanding amount of the document's payments. */
export const alignPayment = (db: CompanyStore, order_id: string): void => {
  const document = db.from('order_table').where({ order_id });
  const payments = db.from('salesperson_payment').where({ with_doc_id: order_id });
  const [header] = document.pick('cust_code', 'grand_total', 'grand_total_tax');
  const paid = payments.pick('payment_id', 'with_doc_id', 'payment_amount');
  // Customers pay their own orders at once and in full.
  if (!header || paid.length === 0 || paid.some((payment) => isOfOwnOrder(db, payment))) return;
  payments.update({
    cust_code: header.cust_code ?? '',
    outstanding_amount: trimTrailingDecimal(
      amountToPay(header) -
        paidBefore(db, order_id) -
        sumAmounts(paid.map(({ payment_amount }) => payment_amount ?? 0)),
    ),
  });
};
