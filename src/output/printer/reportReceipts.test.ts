/*
 * Checks the payment, sales and stock transfer receipts by what ends up on paper rather than by
 * their markup. Each receipt is parsed, turned into printer bytes and read back as rows of text,
 * so a fault in any of these steps fails a test. Flags and the currency are shared global state
 * that the tests set themselves, and they are cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { flags, runtime } from '@/foundation/state/flags';
import { receiptBytes } from './escpos';
import { type PrinterMarkup, parseMarkup } from './markup';
import { paymentReceipt } from './paymentReceipt';
import { printedText } from './printedText';
import { detailedSalesSummary, salesItemSummary, simpleSalesSummary } from './salesReceipts';
import { stockTransferReceipt } from './stockReceipts';

// Without this, the flags set in the payment test and the currency set in the item test would
// carry over into later tests.
afterEach(() => {
  for (const name of ['app_bt_hide_billing', 'app_cust_name_only'] as const) delete flags[name];
  delete runtime.currency;
});

const COMPANY = {
  client: 'North Trading',
  client_address: '1 Jalan Besar@n',
  client_zipcode: '81300',
  client_city: 'Skudai',
  client_state: 'Johor',
  client_phone: '07-1234567',
  printed_by: 'Aminah',
  report_date: '2027-01-01',
};

/**
 * Paper is 48 characters wide. Runs of two or more spaces shrink to two, so columns can be
 * compared without counting the padding: "Amount:", padding and "RM30.00" become "Amount:
 * RM30.00".
 */
const paper = (markup: PrinterMarkup): string[] =>
  printedText(receiptBytes(parseMarkup(markup), { characters: 48 }))
    .split('\n')
    .map((row) => row.trim().replace(/ {2,}/g, '  '));

/**
 * Some values are awkward on purpose. The name holds markup, and the remark holds both a
 * placeholder name and "$&", which has a special meaning in JavaScript replacement texts; all must
 * be printed literally.
 */
const PAYMENT = {
  ...COMPANY,
  doc_id: 'OR-1',
  date: '01/01/2027',
  cust_code: 'C1',
  cust_name: 'Ah Seng [R] <b>',
  cust_address_1: '12 Jalan Kecil',
  shipping_address_1: 'N/A',
  method: 'Cheque',
  bank: 'North Bank',
  cheque_no: '77',
  cheque_date: '02/01/2027',
  total: 'RM30.00',
  items: [
    { invoice_code: 'INV-1', invoice_date: '01/12/2026', knockoff_amount: '10.00' },
    { invoice_code: 'INV-2', invoice_date: '02/12/2026', knockoff_amount: '20.00' },
  ],
  remark: '@total $&',
  current_date: '01/01/2027',
  salesperson: 'Aminah',
};

test('lists the invoices that a payment settles', () => {
  const rows = paper(paymentReceipt(PAYMENT));
  expect(rows).toEqual(
    expect.arrayContaining([
      '=====Temporary Receipt=====',
      'C1 | Ah Seng [R] <b>',
      '12 Jalan Kecil',
      'Amount:  RM30.00',
      'INV-1  01/12/2026  10.00',
      'INV-2  02/12/2026  20.00',
      'Remark:  @total $&',
    ]),
  );
  // PAYMENT has no cn_items, so the heading for credit notes must be absent, and the shipping
  // address "N/A" must be left out.
  expect(rows.join()).not.toMatch(/Credit Notes|N\/A/);
  flags.app_cust_name_only = '1';
  flags.app_bt_hide_billing = '1';
  // The title replaces the default "Temporary Receipt". The flags set above drop the customer's
  // code and the billing address.
  const short = paper(paymentReceipt({ ...PAYMENT, title: 'Receipt' }));
  expect(short).toEqual(expect.arrayContaining(['=====Receipt=====', 'Ah Seng [R] <b>']));
  expect(short).not.toContain('12 Jalan Kecil');
});

const DOCUMENT = {
  cust_name: 'Ah Seng',
  doc_id: 'SO-1',
  doc_date: '01/01/2027',
  doc_amount: '10.00',
  doc_amount_sst: '11.00',
  doc_tax: '1.00',
  driver_name: 'Ravi',
  doc_items: [{ product_code: 'TEA', product_name: 'Tea', product_price: '10.00' }],
};
const GROUP = { num_of_doc: 1, sum_of_doc: '10.00', sum_of_doc_gst: '11.00' };
/**
 * The invoice group claims one document but lists none, which shows that the list and not the
 * count decides whether a group is printed.
 */
const SALES = {
  ...COMPANY,
  total: '10.00',
  doc_list: [
    { ...GROUP, doc_type: 'invoice', doc_details: [] },
    { ...GROUP, doc_type: 'sales', doc_details: [DOCUMENT] },
  ],
};

test('omits document types without documents from reports', () => {
  const simple = paper(simpleSalesSummary(SALES));
  const detailed = paper(detailedSalesSummary(SALES));
  expect(simple).toEqual(
    expect.arrayContaining(['Printed By: AMINAH', 'SALES(1)', 'SO-1  01/01/2027  10.00', 'Total:  10.00']),
  );
  // The two SST rows differ only by the colon: the first is the group's total, the second the
  // document's.
  expect(detailed).toEqual(
    expect.arrayContaining(['Total (SST):  11.00', 'Total (SST)  11.00', '[Items]:  [--]', 'TEA  10.00']),
  );
  // The driver is only printed together with an assistant.
  expect([...simple, ...detailed].join()).not.toMatch(/INVOICE|Ravi/);
});

test('counts whole pieces and adds up amounts sent as texts in a report by item', () => {
  runtime.currency = 'SGD';
  const row = { product_name: 'Tea', product_code: 'TEA', unit_price: '2.00' };
  const rows = paper(
    salesItemSummary({
      ...COMPANY,
      doc_list: {
        sales: [
          { ...row, quantity: 1.5, format_sub_total: '3.00', sub_total: 3 },
          { ...row, quantity: '2', format_sub_total: '3.60', sub_total: '3.60', discount: '10%' },
        ],
        cash: [],
      },
    }),
  );
  // Quantities of 1.5 and "2" are cut to 1 and 2, which makes 3; amounts of 3 and "3.60" add up to
  // 6.60. The pattern accepts any number of spaces between the total's columns.
  expect(rows).toEqual(
    expect.arrayContaining([
      'Desc  Price(SGD)  Qty  Amt(SGD)',
      'Disc: 10%  2.00  2  3.60',
      expect.stringMatching(/^Total +3 +6\.60$/),
    ]),
  );
  // The cash group is empty, so not even its heading may appear.
  expect(rows.join()).not.toContain('CASH');
});

test('prints the given name of the user on a stock transfer', () => {
  const rows = paper(
    stockTransferReceipt({
      from_location: 'Main',
      to_location: 'Van 3',
      display_date: '01/01/2027',
      printed_by: 'Aminah',
      printed_at: 'now',
      details: [{ product_name: '绿茶', product_code: 'TEA', quantity: 4, unit_uom: 'BOX' }],
    }),
  );
  // Here the name keeps its case, while the sales reports print it in capitals. The Chinese
  // product name checks that such characters survive the way through the printer's bytes.
  expect(rows).toEqual(expect.arrayContaining(['Printed By: Aminah', '绿茶', 'TEA  4 BOX']));
});
