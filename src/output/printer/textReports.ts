/*
 * Turns payment, sales and stock records into text entries, which `renderText` later fits to the
 * paper. Each receipt starts with the same company heading, followed by its own rows. Amounts and
 * counts are printed as the records give them; nothing is added up here. Flags affect only the
 * payment, where they decide how the customer and the addresses are shown.
 */
import { flags, isOn } from '@/foundation/state/flags';
import { addressText, SHIPPING_TITLE } from './customerTexts';
import { upper } from './reportLines';
import type {
  PaymentPrintDataObj,
  PrintedFor,
  SalesItemSummary,
  SalesSummary,
  StockSummary,
} from './reportRecords';
import { BLANK, columns, line, pieces, type TextEntry } from './textEntries';

/** The plain text receipts of iPhones for payments, sales reports and stock. `dash` is a horizontal rule. */

const labelled = (label: string, value: unknown): TextEntry => line(label + String(value ?? ''));

const heading = (title: string, data: PrintedFor): TextEntry[] => [
  line(`=====${title}=====`, 'center'),
  line(data.client, 'center'),
  ...pieces(
    addressText(
      [data.client_address],
      [data.client_zipcode, data.client_city, data.client_state],
      [data.client_phone],
    ),
    'center',
  ),
];

const addresses = (data: PaymentPrintDataObj): string => {
  const billing = addressText(
    [data.cust_address_1, data.cust_address_2, data.cust_address_3, data.cust_address_4],
    [data.cust_billing_city, data.cust_billing_zipcode],
    [data.cust_billing_state, data.cust_billing_country],
  );
  const shipping = addressText(
    [data.shipping_address_1, data.shipping_address_2, data.shipping_address_3, data.shipping_address_4],
    [data.shipping_city, data.shipping_zipcode],
    [data.shipping_state, data.shipping_country],
  );
  // Billing shows unless its flag hides it, while shipping needs its flag and a text, so the title
  // never stands alone. Nothing is put between the two, so `SHIPPING_TITLE` has to bring its own
  // line breaks. If both are left out, the empty text prints no row.
  return (
    (isOn(flags.app_bt_hide_billing) ? '' : billing) +
    (isOn(flags.app_bt_shipping_address) && shipping ? SHIPPING_TITLE + shipping : '')
  );
};

/**
 * An empty title falls back to "Temporary Receipt", too. The method, bank and cheque rows keep
 * their labels when the value is missing, but an empty remark prints nothing.
 */
export const paymentText = (data: PaymentPrintDataObj, dash: TextEntry): TextEntry[] => [
  ...heading(String(data.title || 'Temporary Receipt'), data),
  columns('Payment No:', data.doc_id),
  columns('Date: ', data.date),
  dash,
  line(isOn(flags.app_cust_name_only) ? data.cust_name : `${data.cust_code} | ${data.cust_name}`, 'center'),
  ...pieces(addresses(data), 'center'),
  dash,
  columns('Method: ', data.method),
  columns('Bank: ', data.bank),
  columns('Cheque No: ', data.cheque_no),
  columns('Cheque Date: ', data.cheque_date),
  columns('Amount: ', data.total),
  dash,
  columns('Invoices: ', '-'),
  ...data.items.map((item) => line(`${item.invoice_code} (${item.invoice_date})${item.knockoff_amount}`)),
  dash,
  labelled('Printed At: ', data.current_date),
  labelled('Printed By: ', data.salesperson),
  line(data.remark ? `Remark: ${data.remark}` : ''),
  ...[BLANK, BLANK],
  dash,
];

/**
 * Drops groups without documents, so that no title stands above an empty list. The report's total
 * is not adjusted for them.
 */
const withDocuments = ({ doc_list }: SalesSummary) =>
  doc_list.filter(({ doc_details }) => doc_details.length > 0);

/**
 * Type "sales" with one document gives "SALES(1)". The number comes from the record, not from the
 * length of `doc_details`.
 */
const groupTitle = ({ doc_type, num_of_doc }: SalesSummary['doc_list'][number]): TextEntry =>
  line(`${upper(doc_type)}(${num_of_doc})`, 'center');

/**
 * Each document takes two rows, the customer and then number, date and amount; the group's total
 * follows its last document.
 */
export const simpleSalesText = (data: SalesSummary, dash: TextEntry, asterisks: TextEntry): TextEntry[] => [
  ...heading('SALES SUMMARY', data),
  BLANK,
  labelled('Printed By: ', data.printed_by),
  labelled('Printed At: ', data.printed_at),
  asterisks,
  labelled('Report Date: ', data.report_date),
  labelled('Total Sales: ', data.total),
  asterisks,
  BLANK,
  ...withDocuments(data).flatMap((group) => [
    groupTitle(group),
    ...group.doc_details.flatMap(({ cust_name, doc_id, doc_date, doc_amount }) => [
      line(cust_name),
      columns(doc_id, doc_date, doc_amount),
    ]),
    dash,
    columns('Total:', group.sum_of_doc),
  ]),
];

/**
 * Here the group's totals come before its documents, and the report's overall total isn't printed.
 * A missing tax or SST amount leaves its label with an empty value, and a document without
 * `doc_items` simply has no item rows.
 */
export const detailedSalesText = (data: SalesSummary, dash: TextEntry): TextEntry[] => [
  ...heading('SALES SUMMARY', data),
  BLANK,
  dash,
  BLANK,
  ...withDocuments(data).flatMap((group) => [
    groupTitle(group),
    columns('Total:', group.sum_of_doc),
    columns('Total (SST):', group.sum_of_doc_gst),
    BLANK,
    dash,
    ...group.doc_details.flatMap((document) => [
      line(document.cust_name, 'center'),
      BLANK,
      columns(document.doc_id, document.doc_date),
      columns('Total:', document.doc_amount),
      columns('Sales Tax 10%:', document.doc_tax),
      columns('Total (SST):', document.doc_amount_sst),
      columns('[Items]:', '[--]'),
      ...(document.doc_items ?? []).flatMap((item) => [
        line(item.product_name),
        columns(item.product_code, item.product_price),
      ]),
      BLANK,
      dash,
    ]),
  ]),
];

/**
 * `doc_list` is an object keyed by document type, and the types print in the order of its keys.
 * Types without items are skipped. The rows show quantities, not amounts.
 */
export const salesItemText = (data: SalesItemSummary, dash: TextEntry): TextEntry[] => [
  ...heading('SALES SUMMARY', data),
  dash,
  ...Object.entries(data.doc_list)
    .filter(([, items]) => items.length > 0)
    .flatMap(([type, items]) => [
      line(upper(type)),
      dash,
      ...items.flatMap((item) => [line(item.product_name), columns(item.product_code, item.quantity)]),
      dash,
    ]),
];

/**
 * Needs no rule, so it takes only the data. Balance and unit form one column: 12 and "BOX" give
 * "12 BOX".
 */
export const stockText = (data: StockSummary): TextEntry[] => [
  ...heading('STOCK BALANCE', data),
  BLANK,
  labelled('Location: ', data.warehouse),
  labelled('Printed By: ', data.printed_by),
  labelled('Printed At: ', data.printed_at),
  BLANK,
  columns('ITEMS', 'UNIT'),
  ...data.doc_list.flatMap((row) => [
    line(row.product_name),
    columns(row.product_code, `${row.balance} ${row.unit_uom}`),
  ]),
];
