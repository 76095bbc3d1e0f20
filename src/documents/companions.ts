import { ADD_ORDER, CREDIT, DELETED } from '@/foundation/constants/values';
import { fingerprint } from '@/foundation/helper/fingerprint';
import { sumAmounts } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { groupBy } from '@/foundation/helper/records';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { among, any, ne } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { chosenCustomer } from './chosenCustomer';
import { enteredContent } from './documentContent';
import { isOfOwnOrder } from './payments/documentPayment';
import { amountToPay } from './totals';

/**
 * Records that belong to a document: the credit note for its returned goods, its payments and its delivery
 * order. Saving, sending, deleting and displaying a document all use this list.
 */

export interface Companion {
  readonly kind: 'document' | 'payment';
  readonly id: string;
  readonly role: (typeof ROLES)[number];
  /**
   * - `here`: not on the server.
   * - `draft`, `final`: sent in this state, possibly without confirmation.
   * - `independent`: stays when the document is deleted, for example an online payment.
   */
  readonly state: 'here' | 'draft' | 'final' | 'independent';
  /** Whether it is stored on this device. */
  readonly isHere: boolean;
  readonly amount?: number;
  /** Payment method. */
  readonly method?: string;
  /** It was sent separately, and its document has other goods or another customer since. */
  readonly isOutdated?: boolean;
}

const ROLES = ['credits', 'pays', 'delivers'] as const;

const DOCUMENT = [
  'order_id',
  'random_id',
  'doc_type',
  'cust_code',
  'ref_docs',
  'grand_total',
  'grand_total_tax',
  'sent_apart',
] as const;
const ENTRY = ['kind', 'record_id', 'made_for', 'sent_as', 'answer'] as const;

type Document = Pick<Row<'order_table'>, (typeof DOCUMENT)[number]>;
type Entry = Pick<Row<'outbox'>, (typeof ENTRY)[number]>;

const documentsById = (db: CompanyStore, ids: readonly string[]): ReadonlyMap<string, Document> => {
  const documents = db.from('order_table').where(among('order_id', ids));
  return new Map(documents.pick(...DOCUMENT).map((document) => [document.order_id, document]));
};

const stateOf = (entry: Entry | undefined): 'here' | 'draft' | 'final' => {
  if (entry?.answer === 'refused') return 'here';
  return entry?.sent_as === 'draft' || entry?.sent_as === 'final' ? entry.sent_as : 'here';
};

/** Both documents reference each other; the newer one was made from the older one. */
const isMadeFrom = (source: Document, made: Document): boolean =>
  made.ref_docs.includes(source.order_id) && Number(made.random_id) > Number(source.random_id);

const paymentsOf = (db: CompanyStore, documentIds: readonly string[]) => {
  const payments = db
    .from('salesperson_payment')
    .where(among('with_doc_id', documentIds), ne('cancel_status', DELETED));
  // Doesn't read the attached picture, which is large.
  const methods = new Map(
    payments
      .linked('payment_dtl')
      .pick('payment_id', 'payment_method')
      .map((line) => [line.payment_id, line.payment_method]),
  );
  return payments
    .pick('payment_id', 'with_doc_id', 'payment_amount', 'is_paid')
    .map((payment) => ({ ...payment, method: methods.get(payment.payment_id) ?? undefined }));
};

export interface SentApart extends Companion {
  /** Fingerprint of the document's goods and customer at that time. */
  readonly soldThen?: string;
  /** The customer who paid online; "" if it goes along with the document. Earlier versions left it out. */
  readonly payer?: string;
}

type Noted = Pick<Document, 'order_id' | 'cust_code' | 'sent_apart'>;

/** New documents whose payment was sent before they were saved. */
const notedDrafts = (db: CompanyStore, ids: readonly string[]): ReadonlyMap<string, Noted> =>
  new Map(
    db
      .from('document_draft')
      .where(among('order_id', ids), ne('sent_apart', null))
      .all()
      .map(({ order_id, doc_type, salesperson_id, sent_apart }) => {
        const { cust_code } = chosenCustomer(db, doc_type, ADD_ORDER, salesperson_id);
        return [order_id ?? '', { order_id: order_id ?? '', cust_code, sent_apart }];
      }),
  );

/** Companions that were sent separately and are no longer stored on the device. */
export const sentApart = ({ sent_apart }: Pick<Document, 'sent_apart'>): readonly SentApart[] => {
  const noted: unknown = parseJson(sent_apart);
  return Array.isArray(noted) ? noted : [];
};

export const soldNow = (db: CompanyStore, documentId: string): string => {
  const { customer, lines } = enteredContent(db, documentId);
  return fingerprint({ customer, lines });
};

const companionsSentApart = (db: CompanyStore, source: Noted): readonly Companion[] => {
  const noted = sentApart(source).filter(
    ({ payer }) => !payer || presentCustomerCode(db, payer) === source.cust_code,
  );
  const now = noted.length > 0 ? soldNow(db, source.order_id) : '';
  return noted.map(({ soldThen = now, payer, ...companion }) => ({
    ...companion,
    isOutdated: companion.kind === 'document' && soldThen !== now,
  }));
};

/** Includes payments for documents that are still being entered. */
export const companionsById = (
  db: CompanyStore,
  documentIds: readonly string[],
): ReadonlyMap<string, readonly Companion[]> => {
  const sources = documentsById(db, documentIds);
  const drafts = notedDrafts(db, documentIds);
  const others = documentsById(
    db,
    [...sources.values()].flatMap(({ ref_docs }) => ref_docs),
  );
  const payments = paymentsOf(db, documentIds);
  const stored = [...others.keys(), ...payments.map(({ payment_id }) => payment_id)];
  const entries = db
    .from('outbox')
    .where(any(among('record_id', stored), among('made_for', documentIds)))
    .pick(...ENTRY);
  const entryOf = new Map(entries.map((entry) => [`${entry.kind}:${entry.record_id}`, entry]));
  const paymentsById = groupBy(payments, ({ with_doc_id }) => with_doc_id ?? '');
  const creditsById = groupBy(entries, ({ made_for }) => made_for ?? '');

  const companions = (documentId: string): Companion[] => {
    const source = sources.get(documentId);
    const listed = source?.ref_docs ?? [];
    const made = listed.flatMap((id): Companion[] => {
      const other = others.get(id);
      if (!source || !other || !isMadeFrom(source, other)) return [];
      const role = other.doc_type === CREDIT ? 'credits' : 'delivers';
      const state = stateOf(entryOf.get(`document:${id}`));
      return [{ kind: 'document', id, role, state, isHere: true, amount: amountToPay(other) }];
    });
    // Credit notes for exchanged goods exist only in the outbox. Stored ones are in `ref_docs`.
    const credits = (creditsById[documentId] ?? [])
      .filter(({ record_id, sent_as }) => sent_as !== 'cancelled' && !listed.includes(record_id))
      .map((entry): Companion => {
        const state = entry.sent_as ? stateOf(entry) : 'final';
        return { kind: 'document', id: entry.record_id, role: 'credits', state, isHere: false };
      });
    const paid = (paymentsById[documentId] ?? []).map((payment): Companion => {
      const { payment_id: id, is_paid, payment_amount, method } = payment;
      // What customers pay for their own orders depends on the order.
      const isIndependent = is_paid && !isOfOwnOrder(db, payment);
      const state = isIndependent ? 'independent' : stateOf(entryOf.get(`payment:${id}`));
      return { kind: 'payment', id, role: 'pays', state, isHere: true, amount: payment_amount ?? 0, method };
    });
    const noted = source ?? drafts.get(documentId);
    return [...made, ...credits, ...paid, ...(noted ? companionsSentApart(db, noted) : [])];
  };
  return new Map(
    documentIds.map((id) => {
      const all = companions(id);
      return [id, ROLES.flatMap((role) => all.filter((companion) => companion.role === role))];
    }),
  );
};

/** None for "": a new document has no number at first, and released payments name no document. */
export const companionsOf = (db: CompanyStore, documentId: string): readonly Companion[] =>
  (documentId && companionsById(db, [documentId]).get(documentId)) || [];

/** What was paid with payments that have left the device. */
export const paidBefore = (db: CompanyStore, documentId: string): number =>
  sumAmounts(
    companionsOf(db, documentId)
      .filter(({ role, isHere }) => role === 'pays' && !isHere)
      .map(({ amount = 0 }) => amount),
  );

/** The stored documents that a record belongs to. */
export const sourcesOf = (db: CompanyStore, kind: Companion['kind'], id: string): readonly string[] => {
  if (kind === 'payment') {
    const [payment] = db.from('salesperson_payment').where({ payment_id: id }).pick('with_doc_id');
    const source = payment?.with_doc_id;
    return source && db.from('order_table').where({ order_id: source }).exists() ? [source] : [];
  }
  const made = documentsById(db, [id]).get(id);
  if (!made) return [];
  return [...documentsById(db, made.ref_docs).values()]
    .filter((source) => isMadeFrom(source, made))
    .map(({ order_id }) => order_id);
};

/** Tied companions are sent, cancelled and deleted with their document. */
export const isTied = ({ state }: Companion): boolean => state !== 'independent';

/** The credit note for the returned goods of a sale. */
export const creditNoteOf = (db: CompanyStore, saleId: string): Companion | undefined =>
  companionsOf(db, saleId).find((companion) => companion.role === 'credits' && isTied(companion));
