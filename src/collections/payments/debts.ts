import type { SettledDocument } from '@/documents/payments/storePayment';
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import {
  type AgeingDocument,
  type CreditNoteRecord,
  documentKey,
  keyOfDocument,
} from '@/server/pages/ageingDocument';
import { isOne } from '@/server/replyFlags';
import { asNumber } from '@/storage/access/toRow';
import { ne } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** A document that the customer owes, with the amount that a payment settles. */
export interface Debt {
  /** Type and code, since documents of different types can have the same code. */
  readonly key: string;
  readonly code: string;
  /** "YYYY-MM-DD" */
  readonly date: string;
  readonly type: string;
  readonly amount: number;
  readonly balance: number;
  /** The balance used for manually selected documents, for which the back office may send a different one. */
  readonly chosenBalance: number;
  /** Settled by this payment or, if `isInProgress`, by others that aren't booked yet. */
  readonly knockoff_amount: number;
  readonly isInProgress: boolean;
  readonly isChosen: boolean;
  /** The credit note that was applied to the document. */
  readonly creditNote?: { readonly amount: number; readonly document: Partial<CreditNoteRecord> };
}

export const isDebt = ({ type }: AgeingDocument): boolean => /^\s*(invoice|debit)\s*$/i.test(type);

/** The amounts that payments on this device settle, by document. */
type AmountsByKey = ReadonlyMap<string, number>;

export interface SettledHere {
  /** By the payment that is open. */
  readonly own: AmountsByKey;
  /** By all others, which the back office may not have yet. */
  readonly others: AmountsByKey;
}

type Settled = Pick<Row<'payment_documents'>, 'doc_type' | 'doc_code' | 'knockoff_amount'>;

const settledBy = (documents: readonly Settled[]) => {
  const settled = new Map<string, number>();
  for (const { doc_type, doc_code, knockoff_amount } of documents) {
    const key = documentKey(doc_type, doc_code);
    settled.set(key, (settled.get(key) ?? 0) + (knockoff_amount ?? 0));
  }
  return settled;
};

export const settledHere = (db: CompanyStore, cust_code: string, openPayment = ''): SettledHere => {
  const saved = db.from('salesperson_payment').where({ cust_code, cancel_status: 0 });
  const documentsIn = (payments: typeof saved) =>
    settledBy(payments.linked('payment_doc').pick('doc_type', 'doc_code', 'knockoff_amount'));
  return {
    own: documentsIn(saved.where({ payment_id: openPayment })),
    others: documentsIn(saved.where(ne('payment_id', openPayment))),
  };
};

/**
 * The back office reports documents of saved payments as in progress, since it has their drafts. Amounts of
 * the open payment must not count as such.
 */
export const debtOf = (document: AgeingDocument, { own, others }: SettledHere): Debt => {
  const { code, date, type, amount, balance, cn_document } = document;
  const key = keyOfDocument(document);
  const ownAmount = own.get(key) ?? 0;
  const reported = isOne(document.from_api) ? document.knockoff_amount : 0;
  const elsewhere = Math.max(reported, others.get(key) ?? 0);
  return {
    key,
    code,
    date,
    type,
    amount,
    balance,
    chosenBalance: document.after_ko || balance,
    knockoff_amount: ownAmount || elsewhere,
    isInProgress: ownAmount === 0 && (isOne(document.from_api) || elsewhere > 0),
    isChosen: false,
    ...(isOne(document.cn_from_api) && {
      creditNote: { amount: document.cn_ko_amount, document: cn_document ?? {} },
    }),
  };
};

const storedNote = (text: string | null): Pick<Debt, 'creditNote'> => {
  const note = parseJson(text) as { amount?: unknown; document?: unknown } | undefined;
  return note && isObject(note.document)
    ? { creditNote: { amount: asNumber(note.amount), document: note.document } }
    : {};
};

/** Restores a document from the payment that settles it. */
export const storedDebt = (row: Row<'payment_documents'>): Debt => ({
  key: documentKey(row.doc_type, row.doc_code),
  code: row.doc_code ?? '',
  date: row.doc_date ?? '',
  type: row.doc_type ?? '',
  amount: row.doc_amount ?? 0,
  balance: row.doc_outstanding ?? 0,
  chosenBalance: row.doc_outstanding ?? 0,
  knockoff_amount: row.knockoff_amount ?? 0,
  isInProgress: false,
  isChosen: false,
  ...storedNote(row.cn_ko_doc),
});

/** The fields that are stored with the payment. */
export const settledDocument = ({ creditNote, ...debt }: Debt): SettledDocument => ({
  doc_code: debt.code,
  doc_amount: debt.amount,
  doc_outstanding: debt.balance,
  doc_date: debt.date,
  doc_type: debt.type,
  is_knockedoff: true,
  knockoff_amount: debt.knockoff_amount,
  cn_ko_doc: creditNote?.document.id ? JSON.stringify(creditNote) : '',
});
