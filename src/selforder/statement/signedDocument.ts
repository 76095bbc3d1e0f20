import { sqlDateToDate } from '@/foundation/helper/dates';
import { shownDate } from '@/foundation/helper/dateTexts';
import { jstring } from '@/foundation/JString';
import { type AgeingDocument, ageingDocument } from '@/server/pages/ageingDocument';

/** Which of the fields are filled depends on the document type. */
const FIELDS = {
  code: ['invoice_code', 'cn_code', 'dn_code', 'receipt_code'],
  date: ['invoice_date', 'cn_date', 'dn_date', 'receipt_date'],
  amount: ['invoice_amount', 'cn_amount', 'dn_amount', 'receipt_amount'],
  balance: ['outstading_amount', 'receipt_knockoff_amount'],
} as const;

export interface SignedDocument extends AgeingDocument {
  /** Such as "01 Mar 2024 10:15AM", in local time. */
  readonly signedAt: string;
  /** The URL of the picture. */
  readonly signature: string;
}

/** Converts the back office's record of a signed document. */
export const signedDocument = (record: Readonly<Record<string, unknown>>): SignedDocument => {
  const first = (name: keyof typeof FIELDS): string => {
    const filled = FIELDS[name].find((field) => record[field] && Number(record[field]) !== 0);
    return filled ? String(record[filled]) : '';
  };
  const balance = first('balance');
  const approved = String(record.approved_at ?? '');
  return {
    ...ageingDocument({
      code: first('code'),
      date: first('date'),
      amount: first('amount'),
      balance,
      afterKnockOff: balance,
      type: jstring(record.type).fcUpperCase().str,
      checked: -1,
    }),
    signedAt: approved && shownDate(sqlDateToDate(approved, true)),
    signature: String(record.upload_image ?? ''),
  };
};
