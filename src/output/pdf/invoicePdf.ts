/*
 * Reads the data of a back office invoice page and fills the invoice template with it. Reading
 * comes first and yields a head with its lines, or nothing if the text has no usable invoice;
 * making the PDF then needs no further check for that. Company, user and logo come from the
 * caller, and fields missing from the head simply leave their places empty.
 */
import { PDF_INVOICE } from '@/foundation/constants/templates';
import { currencyToWord } from '@/foundation/helper/amountInWords';
import { format_money, numberOnly } from '@/foundation/helper/moneyTexts';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { parseJson } from '@/foundation/helper/parseJson';
import { replaceSpecialChar, ucfirst } from '@/foundation/helper/text';
import { isObject } from '@/foundation/TypeChecks';
import type { PrintedCompany } from '../printedDocument';
import { inCompanyCurrency } from './companyCurrency';
import type { PdfSource } from './convert';
import { type Html, html } from './html';
import { fill, valuesOf } from './template';

/** The PDF of an invoice, from the data of its back office page. */

type InvoiceHead = Partial<
  Record<
    | 'cust_company_name'
    | 'cust_code'
    | 'invoice_code'
    | 'invoice_formatted_date'
    | `billing_address${1 | 2 | 3 | 4}`
    | 'cust_incharge_person'
    | 'cust_tel'
    | 'cust_fax'
    | 'termcode',
    string | null
  >
> & { readonly invoice_amount?: Amount };

/**
 * These amounts are printed as they were sent, without formatting: a price of 34.5 appears as
 * "34.5".
 */
type InvoiceLine = Partial<
  Record<'item_code' | 'item_name' | 'quantity' | 'uom' | 'item_price' | 'discount' | 'total_price', Amount>
>;

export interface OfficeInvoice {
  readonly head: InvoiceHead;
  readonly lines: readonly InvoiceLine[];
}

interface InvoiceContext {
  /** "Invoice", "Debit" … */
  readonly type: string | undefined;
  readonly company: PrintedCompany;
  readonly username: string;
  /** In Base64. */
  readonly logo: string;
}

/** `undefined` when the text contains no invoice. */
export const readInvoice = (text: string | undefined): OfficeInvoice | undefined => {
  const data = parseJson(text) as { invoice?: unknown; details?: object | null } | null | undefined;
  // The page wraps the invoice in a list, of which only the first entry is used. A string such as
  // "IV-1" is not a list and is turned down, although it could be indexed.
  const head = data && Array.isArray(data.invoice) ? data.invoice[0] : undefined;
  if (!data || !isObject(head)) return undefined;
  // Works for a list as well as for an object keyed by number. Integer keys come out in ascending
  // order, so 7 precedes 9 wherever they stand in the text; missing details give no lines.
  return { head, lines: Object.values(data.details ?? {}) };
};

/**
 * A discount of 0, null or an empty string counts as zero and leaves the cell blank. "5%" isn't a
 * number, so it is shown as it is.
 */
const lineRow = (line: InvoiceLine, place: number): Html =>
  html`<tr class="spaceUnder"><td>${place + 1}.</td><td>${line.item_code}</td><td style="max-width:30%">${line.item_name}</td><td>${line.quantity} ${line.uom}</td><td class="center">${line.item_price}</td><td class="center">${Number(line.discount) === 0 ? '' : line.discount}</td><td class="right">${line.total_price}</td></tr>`;

export const invoicePdf = ({ head, lines }: OfficeInvoice, context: InvoiceContext): PdfSource => {
  const { company, username, logo } = context;
  const { name, sub_name, address, city, state, zipcode, phone, fax, email, website } = company;
  // An empty type falls back to "Invoice" too, not just a missing one.
  const type = ucfirst(context.type || 'Invoice');
  // The amount arrives as text with separators: "1,234.50" becomes 1234.5, from which both the
  // total and the words are made. A missing or unreadable amount counts as 0.
  const amount = readNumber(numberOnly(head.invoice_amount)) || 0;
  const billing = ([1, 2, 3, 4] as const).map((line) => head[`billing_address${line}`]);
  const values = valuesOf({
    ...{ base64: logo, client: name, sub_client: sub_name, address, city, state, zipcode },
    phone: phone || 'N/A',
    fax: fax || 'N/A',
    email: email || 'N/A',
    website: website || 'N/A',
    doc_type: type,
    doctype_caps: type.toUpperCase(),
    cust_name: head.cust_company_name,
    cust_address: billing.map((line) => html`<p>${line}</p>`),
    person_incharge: head.cust_incharge_person,
    cust_tel: head.cust_tel,
    cust_fax: head.cust_fax,
    cust_code: head.cust_code,
    staff_code: username,
    invoice_code: head.invoice_code,
    invoice_date: head.invoice_formatted_date,
    term: head.termcode,
    total: format_money(amount),
    in_word: currencyToWord(amount),
    product_row: lines.map(lineRow),
  });
  // The currency is applied to the bare template, before any values are in it, so that step can't
  // alter the invoice's own texts.
  return {
    html: fill(inCompanyCurrency(PDF_INVOICE), values).html,
    fileName: `DOC-${replaceSpecialChar(head.invoice_code)}`,
  };
};
