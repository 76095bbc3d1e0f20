import {
  COLOR_BLUE,
  COLOR_OFF_WHITE,
  COLOR_POWERBLUE,
  COLOR_SEMI_DARK,
  COLOR_WARNING,
} from '@/foundation/constants/colours';
import { amount, day, optional, type Shaped, shapeOf, text } from '../shape';

/** The office's record of a credit note that was set against a document. Its three long fields are JSON. */
const creditNoteRecord = shapeOf({
  id: text,
  cn_code: text,
  ko_date: text,
  cn_ko_location: text,
  cn_ko_items: text,
  cn_ko_udf: text,
});

export type CreditNoteRecord = Shaped<typeof creditNoteRecord>;

/** A document of a customer's account. */
export const ageingDocument = shapeOf({
  code: text,
  /** "YYYY-MM-DD" */
  date: day,
  /** "Invoice", "Debit", "Credit" or "Receipt" */
  type: text,
  amount,
  /** What is still open of an invoice or a debit note */
  balance: amount,
  /** What is left of a receipt or credit note */
  afterKnockOff: amount,
  /** "T" when it is */
  overdue: text,
  overdueDate: day,
  description: text,
  /** Whether the customer has confirmed the document: 0 when he has yet to, -1 where it doesn't matter */
  checked: optional(amount),
  /** 1 while a payment of it is on its way into the books; `knockoff_amount` says how much */
  from_api: amount,
  knockoff_amount: amount,
  /** In place of the balance, where it is not 0 */
  after_ko: amount,
  /** 1 when a credit note was set against it */
  cn_from_api: amount,
  cn_ko_amount: amount,
  cn_document: optional(creditNoteRecord),
});

export type AgeingDocument = Shaped<typeof ageingDocument>;

/** An invoice and a debit note may have the same number. */
export const documentKey = (type: string | null | undefined, code: string | null | undefined): string =>
  `${type?.trim().toLowerCase() ?? ''} ${code ?? ''}`;

export const keyOfDocument = ({ type, code }: Pick<AgeingDocument, 'type' | 'code'>): string =>
  documentKey(type, code);

/** The balance that people are shown: what is open of a debt, or left of a payment. */
export const shownBalance = ({
  type,
  balance,
  afterKnockOff,
}: Pick<AgeingDocument, 'type' | 'balance' | 'afterKnockOff'>): number =>
  type === 'Receipt' || type === 'Credit' ? afterKnockOff : balance;

const COLOURS: ReadonlyMap<string | undefined, string> = new Map([
  ['Invoice', COLOR_BLUE],
  ['Credit', 'coral'],
  ['Receipt', COLOR_WARNING],
]);

/** Marks a document in a table, where most are invoices. */
export const rowColour = (type: string | undefined): string =>
  type === 'Debit' ? COLOR_OFF_WHITE : (COLOURS.get(type) ?? COLOR_BLUE);

/** Lies behind the white name of a type, above its documents. */
export const headingColour = (type: string): string => (type === 'Debit' ? COLOR_SEMI_DARK : rowColour(type));

/** Marks a document that stands on a card of its own. */
export const cardColour = (type: string | undefined): string => COLOURS.get(type) ?? COLOR_POWERBLUE;
