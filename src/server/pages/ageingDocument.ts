import {
  COLOR_BLUE,
  COLOR_OFF_WHITE,
  COLOR_POWERBLUE,
  COLOR_SEMI_DARK,
  COLOR_WARNING,
} from '@/foundation/constants/colours';
import { type Amount, readNumber } from '@/foundation/helper/numbers';

/** The office's record of a credit note that was set against a document. Its three long fields are JSON. */
export interface CreditNoteRecord {
  readonly id?: Amount;
  readonly cn_code?: string;
  readonly ko_date?: string;
  readonly cn_ko_location?: string;
  readonly cn_ko_items?: string;
  readonly cn_ko_udf?: string;
}

/** A document of a customer's account. */
export interface AgeingDocument {
  readonly code: string;
  /** "YYYY-MM-DD" */
  readonly date: string;
  /** "Invoice", "Debit", "Credit" or "Receipt". */
  readonly type?: string;
  readonly amount: Amount;
  /** What is still open of an invoice or a debit note. */
  readonly balance: Amount;
  /** What is left of a receipt or credit note. */
  readonly afterKnockOff?: Amount;
  /** "T" when it is. */
  readonly overdue?: string;
  readonly overdueDate?: string;
  readonly description?: string;
  /** Whether the customer has confirmed the document: 0 when he has yet to, -1 where it doesn't matter. */
  readonly checked?: Amount;
  /** 1 while a payment of it is on its way into the books; `knockoff_amount` says how much. */
  readonly from_api?: Amount;
  readonly knockoff_amount?: Amount;
  /** In place of the balance, where it is not 0. */
  readonly after_ko?: Amount;
  /** 1 when a credit note was set against it. */
  readonly cn_from_api?: Amount;
  readonly cn_ko_amount?: Amount;
  readonly cn_document?: CreditNoteRecord;
}

/** The balance that people are shown: what is open of a debt, or left of a payment. */
export const shownBalance = ({
  type,
  balance,
  afterKnockOff,
}: Pick<AgeingDocument, 'type' | 'balance' | 'afterKnockOff'>): number =>
  readNumber(type === 'Receipt' || type === 'Credit' ? afterKnockOff : balance) || 0;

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
