/*
 * Builds the HTML of a payment receipt from the payment, the customer and optional templates.
 * Payments may arrive in the stored form or as sent by the back office, so lists are read through
 * `Object.values` and amounts through `readNumber`. The settled documents are turned into rows
 * first, because where they go depends on whether the template brings its own row. All values are
 * then filled into the back office's template or, if there is none, the built-in one in the
 * company's currency.
 */
import { customerAddress } from '@/documents/addresses';
import { PDF_PAYMENT, PDF_PAYMENT_KO } from '@/foundation/constants/templates';
import { currencyToWord } from '@/foundation/helper/amountInWords';
import { format_money, withoutSign } from '@/foundation/helper/moneyTexts';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import type { Row } from '@/storage/schema/tables';
import { in_date } from '../printer/receiptValues';
import { inCompanyCurrency } from './companyCurrency';
import type { PdfSource } from './convert';
import { type Content, type Html, inLines } from './html';
import { compile, fill, type Values, valuesOf } from './template';

/** The official receipt of a payment. */

type Payment = Row<'salesperson_payment'>;

/** The back office may send lists as objects, and amounts as texts. */
type Listed<Item> = readonly Item[] | Readonly<Record<string, Item>>;

type SettledAmount = 'doc_amount' | 'doc_outstanding' | 'knockoff_amount';
/**
 * All fields are optional, and the three amounts may also be texts, so they have to be read as
 * numbers before formatting.
 */
type SettledDocument = Partial<Omit<Payment['payment_doc'][number], SettledAmount>> &
  Readonly<Partial<Record<SettledAmount, Amount>>>;

export interface PrintedPayment extends Partial<Omit<Payment, 'payment_dtl' | 'payment_doc'>> {
  readonly payment_id: string;
  readonly cust_code: string;
  readonly cust_company_name?: string | null;
  readonly payment_dtl?: Listed<Partial<Payment['payment_dtl'][number]>>;
  readonly payment_doc?: Listed<SettledDocument>;
}

interface ReceiptContext {
  readonly customer: Row<'customer_table'> | undefined;
  /** The back office's templates for the receipt and for a settled document; "" if there is none. */
  readonly template: string;
  readonly row: string;
  /** In Base64. */
  readonly header: string;
}

/**
 * Both the printed text and the mark by which a cash payment is recognized below.
 */
const CASH = 'CASH';

/** The bank or method by which the payment was received; cash by default. */
const placeOf = ({ payment_received_in, payment_method }: Partial<Payment['payment_dtl'][number]>) =>
  payment_received_in || (/^cash$/i.test(payment_method ?? '') ? CASH : payment_method) || CASH;

/**
 * The built-in row. Column classes and placeholders are paired by position, so both lists must
 * keep the same order.
 */
const ROW = `<tr>${['document', 'date', 'amount', 'balance', 'ko']
  .map(
    (column, place) =>
      `<td class="${column}" style="border:0">${['@inv_no', '@inv_date', '@inv_amount', '@balance', '@ko'][place]}</td>`,
  )
  .join('')}</tr>`;

/**
 * A missing or unreadable amount is printed as zero.
 */
const amountText = (amount: Amount): string => format_money(readNumber(amount) || 0);

const settledRows = (documents: readonly SettledDocument[], template: string): Html[] => {
  const values = documents.map((document) =>
    valuesOf({
      inv_no: document.doc_code,
      inv_date: in_date(document.doc_date),
      inv_amount: amountText(document.doc_amount),
      balance: amountText(document.doc_outstanding),
      ko: amountText(document.knockoff_amount),
    }),
  );
  // Every document gives the same five keys, so the first one is enough to compile the row.
  // Without documents there is nothing to compile.
  const [keys] = values;
  if (!keys) return [];
  const row = compile(template || ROW, keys);
  return values.map((each) => row(each));
};

/** Removes a remark that consists of coordinates: they are for the back office, not for the customer. */
const withoutPlace = (remark: string | null | undefined): string =>
  remark && !/^-?[\d.]+,-?[\d.]+$/.test(remark) ? remark : '';

export const paymentPdf = (payment: PrintedPayment, context: ReceiptContext): PdfSource => {
  const { customer, template, row, header } = context;
  // The receipt describes the first payment detail. If there is none, the empty object leads to
  // cash.
  const [detail = {}] = Object.values(payment.payment_dtl ?? {});
  const bank = placeOf(detail);
  const isCash = bank === CASH;
  // Filling a small template turns the text into HTML in the same way as other values, while
  // `shows` decides separately whether its part appears.
  const only = (shows: boolean, text: string): Content => ({
    html: fill('@text', valuesOf({ text })).html,
    shows,
  });
  // Joining and splitting closes gaps: "A", nothing, "" and "D" become `address1` "A" and
  // `address2` "D", and the remaining two are empty.
  const addresses = inLines(customerAddress.billing.lines.map((line) => customer?.[line])).split('\n');
  const { payment_desc, payment_remark } = payment;

  const rows = settledRows(Object.values(payment.payment_doc ?? {}), row);
  // A template that comes with its own rows also has a place for them.
  const table =
    row || rows.length === 0 ? '' : fill(inCompanyCurrency(PDF_PAYMENT_KO), valuesOf({ inv_row: rows }));
  // The rows go to one place: into `inv_row` if the template has its own row, otherwise inside
  // `ko_table`. Without a payment date, today's is printed. The remark appears only together with
  // a description; otherwise the standard text is used.
  const values: Values = valuesOf({
    base64: header,
    cust_name: payment.cust_company_name ?? customer?.cust_company_name,
    cust_code: payment.cust_code,
    ...Object.fromEntries([0, 1, 2, 3].map((line) => [`address${line + 1}`, addresses[line] ?? ''])),
    or_id: payment.payment_id,
    date: in_date(payment.payment_date ?? new Date()),
    cheque: only(!isCash, detail.payment_cheque_no || '-'),
    bank: only(!isCash, bank),
    'cheque-date': { html: '', shows: !isCash },
    'cash-date': { html: '', shows: isCash },
    description: payment_desc ? inLines([payment_desc, withoutPlace(payment_remark)]) : 'Payment For Account',
    amount: withoutSign(payment.payment_amount),
    in_word: currencyToWord(payment.payment_amount),
    _cheque_date: in_date(detail.payment_cheque_date) || '-',
    ko_table: table,
    inv_row: row ? rows : '',
  });
  // The currency is put into the built-in template only; one from the back office is filled as it
  // comes.
  return {
    html: fill(template || inCompanyCurrency(PDF_PAYMENT), values).html,
    fileName: `DOC-${payment.payment_id}`,
  };
};
