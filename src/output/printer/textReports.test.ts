/*
 * Prints each kind of report through `BluetoothPrinter` as an iPhone would, and compares the text
 * that reaches a fake Bluetooth device. The fake collects the bytes in `paper.printed`, and
 * `printedText` turns them back into rows. The records at the top are shared by several cases, so
 * a change to one of them can alter the expected rows of others. The platform, the spacing and a
 * flag are global state, set before each test and put back at the end.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { v3db_insertPref } from '@/api/preferences';
import { flags } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { deviceStore } from '@/platform/deviceStore';
import { collectingBluetooth } from '@/platform/testPrinter';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { BluetoothPrinter } from './BluetoothPrinter';
import { printedText } from './printedText';

/**
 * Read before the first test changes it, so that `afterAll` can restore the real value.
 */
const { os } = device;
const paper = collectingBluetooth();

beforeEach(async () => {
  await openEmptyCompany();
  device.os = 'ios';
  deviceStore.set('PRINTERSPACING', '42');
  // Without this flag the payment would have no "Shipping Address" part, which its case expects.
  flags.app_bt_shipping_address = '1';
  vi.stubGlobal('navigator', { bluetooth: paper });
  v3db_insertPref('activeBTdevice', 'collecting');
  // Emptied before each test, since rows left from an earlier job could satisfy `toContain`.
  paper.printed.length = 0;
});
afterAll(() => {
  device.os = os;
  deviceStore.remove('PRINTERSPACING');
  delete flags.app_bt_shipping_address;
});

const COMPANY = {
  client: 'North Trading',
  client_address: '1 Jalan Besar',
  client_zipcode: '81300',
  client_city: 'Skudai',
  client_state: 'Johor',
  client_phone: '07-1234567',
  printed_by: 'aminah',
  printed_at: '01/01/2027 09:00AM',
  report_date: '01 JAN 2027',
};
/**
 * Postcode, city and state share one row; the street and the phone number have their own.
 */
const HEADING = ['North Trading', '1 Jalan Besar', '81300 Skudai Johor', '07-1234567'];
/**
 * The rule is 40 letters long at the spacing of 42 set above.
 */
const DASH = '-'.repeat(40);

/**
 * The name contains markup on purpose: plain text must print "[L]" and "<b>" as they are. The
 * address "N/A" must not appear, so "Skudai" directly follows the name.
 */
const payment = {
  ...COMPANY,
  doc_id: 'OR-1',
  date: '01 JAN 2027',
  cust_code: 'C1',
  cust_name: 'Ah [L] <b>Seng</b>',
  cust_address_1: 'N/A',
  cust_billing_city: 'Skudai',
  shipping_address_1: '12 Jalan Kecil',
  method: 'CASH',
  bank: '-',
  cheque_no: '-',
  cheque_date: '-',
  total: 'RM30.00',
  items: [{ invoice_code: 'INV-1', invoice_date: '2026-12-01', knockoff_amount: '30.00' }],
  remark: '',
  current_date: 'now',
  salesperson: 'AMINAH',
};
/**
 * The Chinese name checks that such letters survive the way to the printer. The tax fields are
 * left out, so their labels are expected without a value.
 */
const sold = {
  cust_name: 'Ah Seng',
  doc_id: 'SO-1',
  doc_date: '01/01/2027',
  doc_amount: '10.00',
  doc_items: [{ product_code: 'TEA', product_name: '绿茶', product_price: '10.00' }],
};
const group = { doc_type: 'sales', num_of_doc: 1, sum_of_doc: '10.00', doc_details: [sold] };
/**
 * The cash group has no documents and must be skipped, although it counts one.
 */
const sales = {
  ...COMPANY,
  total: '10.00',
  doc_list: [{ ...group, doc_type: 'cash', doc_details: [] }, group],
};
const item = {
  product_name: 'Tea',
  product_code: 'TEA',
  unit_price: '2',
  format_sub_total: '4',
  sub_total: 4,
};
const balance = { product_name: 'Tea', product_code: 'TEA', balance: 12, unit_uom: 'BOX' };

// Each list after the print function is a run of rows that must appear together and in this order.
// Separate lists needn't adjoin, so rows between them go unchecked.
test.each<[what: string, print: () => Promise<void>, ...rows: string[][]]>([
  [
    'a payment',
    () => BluetoothPrinter.printPayment(payment),
    ['=====Temporary Receipt=====', ...HEADING, 'Payment No:  OR-1', 'Date:  01 JAN 2027', DASH],
    ['C1 | Ah [L] <b>Seng</b>', 'Skudai', '---', 'Shipping Address', '---', '12 Jalan Kecil', DASH],
    ['Invoices:  -', 'INV-1 (2026-12-01)30.00', DASH, 'Printed At: now', 'Printed By: AMINAH', ''],
  ],
  [
    'a sales summary',
    () => BluetoothPrinter.printSimpleSalesSummary(sales),
    ['=====SALES SUMMARY=====', ...HEADING, '', '', 'Printed By: aminah', 'Printed At: 01/01/2027 09:00AM'],
    ['*'.repeat(40), 'Report Date: 01 JAN 2027', 'Total Sales: 10.00', '*'.repeat(40), '', '', 'SALES(1)'],
    ['SALES(1)', 'Ah Seng', 'SO-1  01/01/2027  10.00', DASH, 'Total:  10.00'],
  ],
  [
    'detailed sales',
    () => BluetoothPrinter.printDetailsSalesSummary(sales),
    [
      '=====SALES SUMMARY=====',
      ...HEADING,
      '',
      '',
      DASH,
      '',
      '',
      'SALES(1)',
      'Total:  10.00',
      'Total (SST):',
    ],
    [
      'SO-1  01/01/2027',
      'Total:  10.00',
      'Sales Tax 10%:',
      'Total (SST):',
      '[Items]:  [--]',
      '绿茶',
      'TEA  10.00',
    ],
  ],
  [
    'sales by item',
    () =>
      BluetoothPrinter.printSalesItemSummary({
        ...COMPANY,
        doc_list: { cash: [], sales: [{ ...item, quantity: 2 }] },
      }),
    [...HEADING, DASH, 'SALES', DASH, 'Tea', 'TEA  2', DASH],
  ],
  [
    'stock',
    () => BluetoothPrinter.printStockSummary({ ...COMPANY, warehouse: 'VAN1', doc_list: [balance] }),
    ['=====STOCK BALANCE=====', ...HEADING, '', '', 'Location: VAN1'],
    ['ITEMS  UNIT', 'Tea', 'TEA  12 BOX'],
  ],
  [
    "the office's text",
    () => BluetoothPrinter.printUDFView(btoa('Balances\n@dash\nTEA 12')),
    ['Balances', DASH, 'TEA 12'],
  ],
])('iPhones print %s as plain text', async (_what, print, ...parts) => {
  await print();
  // Rows are trimmed and each run of blanks is cut to two, so the cases don't depend on the exact
  // padding: "TEA", many blanks and "10.00" become "TEA  10.00".
  const rows = printedText(Uint8Array.from(paper.printed))
    .split('\n')
    .map((row) => row.trim().replace(/ {2,}/g, '  '))
    .join('\n');
  for (const part of parts) expect(rows).toContain(part.join('\n'));
});
