import { CREDIT, DELETED } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { groupBy } from '@/foundation/helper/records';
import { among, any, ne } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { amountToPay } from './totals';

/**
 * What belongs to a document: the credit note of goods that come back with it, the money that was taken with it and
 * the delivery order made from it. Whatever saves, sends, deletes or names a document goes by this list.
 */

export interface Companion {
  readonly kind: 'document' | 'payment';
  readonly id: string;
  readonly role: (typeof ROLES)[number];
  /**
   * - `here`: the office doesn't have it.
   * - `draft`, `final`: the office has it as such, or may have it.
   * - `independent`: it stays when the document goes, like money that was paid online.
   */
  readonly state: 'here' | 'draft' | 'final' | 'independent';
  /** It is stored on this phone. */
  readonly isHere: boolean;
  readonly amount?: number;
  /** How it was paid. */
  readonly method?: string;
}

const ROLES = ['credits', 'pays', 'delivers'] as const;

const DOCUMENT = [
  'order_id',
  'random_id',
  'doc_type',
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

/** Both documents list each other. What was made from a document is younger. */
const isMadeFrom = (source: Document, made: Document): boolean =>
  made.ref_docs.includes(source.order_id) && Number(made.random_id) > Number(source.random_id);

const paymentsOf = (db: CompanyStore, documentIds: readonly string[]) => {
  const payments = db
    .from('salesperson_payment')
    .where(among('with_doc_id', documentIds), ne('cancel_status', DELETED));
  // Without the picture, which is large.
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

/** Companions that went to the office by themselves; the phone has nothing else of them. */
export const sentApart = ({ sent_apart }: Pick<Document, 'sent_apart'>): readonly Companion[] => {
  const noted: unknown = parseJson(sent_apart);
  return Array.isArray(noted) ? noted : [];
};

/** Of many documents, by their numbers. One that is still being entered can have payments. */
export const companionsById = (
  db: CompanyStore,
  documentIds: readonly string[],
): ReadonlyMap<string, readonly Companion[]> => {
  const sources = documentsById(db, documentIds);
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
    // Exchanged goods are credited by a note that is stored nowhere else. One that was stored is listed.
    const credits = (creditsById[documentId] ?? [])
      .filter(({ record_id, sent_as }) => sent_as !== 'cancelled' && !listed.includes(record_id))
      .map((entry): Companion => {
        const state = entry.sent_as ? stateOf(entry) : 'final';
        return { kind: 'document', id: entry.record_id, role: 'credits', state, isHere: false };
      });
    const paid = (paymentsById[documentId] ?? []).map((payment): Companion => {
      const { payment_id: id, is_paid, payment_amount, method } = payment;
      // Customers pay for their own orders under the order's number: that money is nothing without the order.
      const isIndependent = is_paid && id !== documentId;
      const state = isIndependent ? 'independent' : stateOf(entryOf.get(`payment:${id}`));
      return { kind: 'payment', id, role: 'pays', state, isHere: true, amount: payment_amount ?? 0, method };
    });
    return [...made, ...credits, ...paid, ...(source ? sentApart(source) : [])];
  };
  return new Map(
    documentIds.map((id) => {
      const all = companions(id);
      return [id, ROLES.flatMap((role) => all.filter((companion) => companion.role === role))];
    }),
  );
};

export const companionsOf = (db: CompanyStore, documentId: string): readonly Companion[] =>
  companionsById(db, [documentId]).get(documentId) ?? [];

/** The documents here that a record belongs to. */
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

/** It goes where its document goes. */
export const isTied = ({ state }: Companion): boolean => state !== 'independent';

/** The credit note that takes what comes back with a sale. */
export const creditNoteOf = (db: CompanyStore, saleId: string): Companion | undefined =>
  companionsOf(db, saleId).find((companion) => companion.role === 'credits' && isTied(companion));
