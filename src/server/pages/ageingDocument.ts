import {
  COLOR_BLUE,
  COLOR_OFF_WHITE,
  COLOR_POWERBLUE,
  COLOR_SEMI_DARK,
  COLOR_WARNING,
} from '@/foundation/constants/colours';
import { amount, day, givenAmount, optional, type Shape, type Shaped, shapeOf, text } from '../shape';

/** JSON, in which null is a value. */
const json: Shape<string> = (part) => (part === null ? 'null' : text(part));

/** A credit note that was offset against a document. */
const creditNoteRecord = shapeOf({
  id: text,
  cn_code: text,
  ko_date: text,
  cn_ko_location: json,
  cn_ko_items: json,
  cn_ko_udf: json,
});

export type CreditNoteRecord = Shaped<typeof creditNoteRecord>;

/** A document in a customer's account. */
export const ageingDocument = shapeOf({
  code: text,
  /** "YYYY-MM-DD" */
  date: day,
  /** "Invoice", "Debit", "Credit" or "Receipt" */
  type: text,
  amount,
  /** Outstanding amount of an invoice or debit note */
  balance: amount,
  /** Remaining amount of a receipt or credit note */
  afterKnockOff: amount,
  /** "T" if overdue */
  overdue: text,
  overdueDate: day,
  description: text,
  /** The customer's confirmation: 0 if pending, -1 if not required */
  checked: givenAmount,
  /** 1 while a payment of `knockoff_amount` is being posted */
  from_api: amount,
  knockoff_amount: amount,
  /** Replaces the balance if it isn't 0 */
  after_ko: amount,
  /** 1 if a credit note was offset against it */
  cn_from_api: amount,
  cn_ko_amount: amount,
  cn_document: optional(creditNoteRecord),
});

export type AgeingDocument = Shaped<typeof ageingDocument>;

/** Includes the type because an invoice and a debit note can have the same number. */
export const documentKey = (type: string | null | undefined, code: string | null | undefined): string =>
  `${type?.trim().toLowerCase() ?? ''} ${code ?? ''}`;

export const keyOfDocument = ({ type, code }: Pick<AgeingDocument, 'type' | 'code'>): string =>
  documentKey(type, code);

/** The outstanding amount of a debt, or the remaining amount of a payment. */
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

/** Text colour for table rows, most of which are invoices. */
export const rowColour = (type: string | undefined): string =>
  type === 'Debit' ? COLOR_OFF_WHITE : (COLOURS.get(type) ?? COLOR_BLUE);

/** Background for a type's heading, which is white. */
export const headingColour = (type: string): string => (type === 'Debit' ? COLOR_SEMI_DARK : rowColour(type));

/** Colour for documents on separate cards. */
export const cardColour = (type: string | undefined): string => COLOURS.get(type) ?? COLOR_POWERBLUE;
