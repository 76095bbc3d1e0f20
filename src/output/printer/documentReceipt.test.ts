/*
 * Prints documents through the whole path, from a cart saved in a test company to the bytes that a
 * simulated Bluetooth printer collects, and compares the text read back from them. Before each
 * test the flags, the company and the collected bytes are renewed and the printer is connected.
 * `save` creates the usual document and `paper` returns what was printed since the test began.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { v3db_insertPref } from '@/api/preferences';
import { documentFromOffice } from '@/documents/documentFromOffice';
import { newDocument } from '@/documents/newDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, runtime } from '@/foundation/state/flags';
import { PrinterError } from '@/platform/printerLink';
import { tapInDialog } from '@/platform/testDialogs';
import { collectingBluetooth } from '@/platform/testPrinter';
import type { CompanyStore } from '@/storage/schema/tables';
import { hardware } from '../../../backoffice/data/hardware';
import { sheetTable } from '../../../backoffice/data/sheets';
import { BluetoothPrinter } from './BluetoothPrinter';
import { PrinterManagerV2 } from './PrinterManagerV2';
import { printedText } from './printedText';
import { printSaved } from './printSaved';

/**
 * Holds whatever could be mistaken for markup: a tag, a column mark, a placeholder, and "$&",
 * which has a meaning in JavaScript replacement texts.
 */
const CUSTOMER = 'Ah Seng <b>& Sons</b> [R] $& @total';
const bluetooth = collectingBluetooth();
let db: CompanyStore;

const SETTINGS = {
  app_bt_include_itemcode: '1',
  app_bt_show_remark: '1',
  app_bt_show_print_count: '1',
  app_decimal_points: '2',
};

beforeEach(async () => {
  // Emptied in place, because the simulated printer keeps adding to this same array.
  bluetooth.printed.length = 0;
  bluetooth.state.isInReach = true;
  vi.stubGlobal('navigator', { bluetooth });
  // `flags` is one object shared by all modules, so its keys are deleted rather than the object
  // replaced. Otherwise a flag set by one test would change the receipts of the next.
  for (const name of Object.keys(flags)) delete flags[name as 'discount'];
  Object.assign(flags, SETTINGS);
  runtime.currency = 'RM';
  db = await openTestCompany();
  db.upsert('setting_table', [
    { module: 'app_client', setting: 1, switch: 'North Trading' },
    { module: 'app_client_info', setting: 1, switch: '{"address":"1 Jalan Besar@n","state":"Johor"}' },
  ]);
  db.upsert('product_table', [
    { ...product('TEA'), sst_amount: 6 },
    { ...product('茶'), product_name: '绿茶', sst_amount: 6 },
  ]);
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: CUSTOMER, termcode: 'CASH' });
  await BluetoothPrinter.connect('collecting');
});

/**
 * Saves two lines, 3 × 33.35 = 100.05 and 1 × 1,234.50, together 1,334.55. The document type and
 * the customer's preferences are set before the cart is created. The customer code is then written
 * to the saved order as well.
 */
const save = async (type = 'sales'): Promise<string> => {
  setDocumentType(type);
  for (const [key, value] of Object.entries({ cust_code: 'C1', cust_id: '1' })) v3db_insertPref(key, value);
  const cart = newDocument(db, type);
  cart.put({ ...soldLine('TEA', 3, 33.35), sub_total: 100.05, salesperson_remark: 'No. 5 @ "home"' });
  cart.put({ ...soldLine('茶', 1, 1234.5), sub_total: 1234.5 });
  const number = String(await cart.save(HEADER));
  db.upsert('order_table', { order_id: number, cust_code: 'C1' });
  return number;
};

/**
 * Runs of two or more blanks become exactly two, so expectations don't depend on the width of the
 * paper. Single blanks stay, which tells words from columns. The rows of all prints in a test add
 * up.
 */
const paper = (): string[] =>
  printedText(Uint8Array.from(bluetooth.printed))
    .split('\n')
    .map((row) => row.replace(/ {2,}/g, '  ').trimEnd());

test.each([
  ['55', 'Sales Order', 'sales'],
  ['80', 'Invoice', 'invoice'],
  ['110', 'Cash Sales', 'cash'],
  ['80', 'Credit Note', 'credit'],
  ['80', 'Quotation', 'quotation'],
  ['80', 'Consignment', 'consign'],
  ['80', 'Delivery Order', 'deliveryorder'],
])('prints the same figures as the cart on %s mm paper: %s', async (size, heading, type) => {
  // Must come before printing; each row of the table has its own paper size and title.
  v3db_insertPref('printerPageSize', size);
  Object.assign(flags, { apr_has_tax: '1', app_bt_rounding: '1' });
  const number = await save(type);
  const { grand_total, grand_total_tax } = db.get('order_table', number) ?? {};
  // The saved order carries the total before and after 6% tax: 1,334.55 × 1.06 = 1,414.62.
  expect([grand_total, grand_total_tax]).toEqual([1334.55, 1414.62]);
  await BluetoothPrinter.printOrder(number);
  const rows = paper();
  // The tax is 1,414.62 − 1,334.55 = 80.07. Rounding to five cents takes off 0.02, which is
  // printed in brackets, and leaves 1,414.60 due. The quantity is 3 + 1 = 4.
  expect(rows).toEqual(
    expect.arrayContaining([
      expect.stringMatching(`^ *${heading}$`),
      expect.stringMatching(/^ *1 Jalan Besar$/),
      'NET TOTAL  RM1,334.55',
      'SALES TAX 6%  RM80.07',
      'ROUNDING ADJ.  (RM0.02)',
      'AMOUNT DUE  RM1,414.60',
      'SUB QTY  4',
      'TERM:  CASH',
    ]),
  );
  expect(rows.join('')).toContain('绿茶');
  expect(rows.join('\n')).not.toMatch(/@\w*_/);
});

test.each(['55', '80', '110'])(
  "heads the amounts with the company's currency on %s mm paper",
  async (size) => {
    v3db_insertPref('printerPageSize', size);
    // Replaces the "RM" set before each test, to prove that the heading isn't fixed.
    runtime.currency = 'SGD';
    await BluetoothPrinter.printOrder(await save());
    expect(paper()).toContainEqual(expect.stringMatching(/^Description +Qty +Price +Amt\(SGD\)$/));
  },
);

test('prints markup in names and remarks literally', async () => {
  v3db_insertPref('printerPageSize', '110');
  await BluetoothPrinter.printOrder(await save());
  // The two leading blanks of the remark are what `paper` leaves of any longer indent.
  expect(paper()).toEqual(expect.arrayContaining([`C1 | ${CUSTOMER}`, '  No. 5 @ "home"']));
});

test("prints a document of the back office whose customer and barcode aren't on this device", async () => {
  v3db_insertPref('printerPageSize', '110');
  flags.app_bt_barcode = '1';
  // Neither this product nor customer C9 is in the test company's tables, so name and barcode can
  // only come from the document itself.
  const line = { product_code: 'GONE', product_name: 'Old tea', quantity: 1, QR_code: '955123' };
  const sent = { order_id: 'INV-1', cust_code: 'C9', cust_company_name: 'Kedai Lama', orderItemArr: [line] };
  const document = documentFromOffice(db, JSON.stringify([sent]), 'invoice');
  if (!document) throw new Error('not read');
  await BluetoothPrinter.printOrderWithDoc(document);
  // The rows are joined by commas into one line, since "." in the pattern doesn't match line
  // breaks.
  expect(paper().join()).toMatch(/C9 \| Kedai Lama.*955123/);
});

test("prints the company's custom fields by name", async () => {
  const number = await save();
  // A selected field is printed under its title, a typed one under the name of its item:
  // "Delivery: Morning" but "Gate: 3".
  const chosen = {
    code: 'T',
    title: 'Delivery',
    item: { name: 'Morning' },
    type: 'select',
    value: 'Morning',
  };
  const written = { code: 'N', title: 'Notes', item: { name: 'Gate' }, type: 'input', value: '3' };
  const atTop = { ...written, rest: { position: 'top' } };
  // The field for the top is stored last, so the order on paper shows that its position counts and
  // not its place in the list.
  db.upsert('order_table', { order_id: number, udf_values: JSON.stringify([chosen, atTop]) });
  await BluetoothPrinter.printOrder(number);
  const rows = paper();
  // `indexOf` gives -1 for a missing row, which would pass this comparison too; the next check
  // rules that out.
  expect(rows.indexOf('Gate: 3')).toBeLessThan(rows.indexOf('Delivery: Morning'));
  expect(rows).toContain('Gate: 3');
});

test('marks a reprint', async () => {
  const number = await save();
  await BluetoothPrinter.printOrder(number);
  // Has to be checked before the second print, because `paper` keeps the rows of the first.
  expect(paper().join()).not.toContain('Reprint');
  await BluetoothPrinter.printOrder(number);
  expect(paper().join()).toContain('### Reprint 1 ###');
});

test("uses the back office's template, whose rows may contain fields of the document", async () => {
  const base64 = (text: string) => Buffer.from(text).toString('base64');
  db.upsert('pdf_header_footer', {
    id: 1,
    doc_type: 'bt_sales',
    active_status: 1,
    pdf_content: base64('[C]订单 @order_id\n@row_item[L]ask@north.example[R]@grand_total'),
    pdf_content_row: base64(
      '[L]@product_code[R]@cust_code@warehouse\n[L]@salesperson_remark @product_desc[R]@sst_sub_total\n',
    ),
  });
  const number = await save();
  // The remark is stored as JSON here, of which only "Cold" may be printed; the description
  // likewise loses its tags and entities.
  db.from('order_item_table')
    .where({ product_code: 'TEA' })
    .update({ salesperson_remark: '{"obj":[],"str":"Cold"}' });
  db.upsert('product_table', { ...product('TEA'), product_desc: '<p>Fresh &amp; green</p>' });
  flags.apr_has_tax = '1';
  await BluetoothPrinter.printOrder(number);
  // Line totals include the tax: 100.05 × 1.06 gives 106.05 and 1,234.50 × 1.06 gives 1,308.57.
  // The second product has neither remark nor description, so only its amount remains in that row.
  expect(paper().slice(0, 6)).toEqual([
    expect.stringContaining(`订单 ${number}`),
    'TEA  C1@warehouse',
    'Cold Fresh & green  106.05',
    '茶  C1@warehouse',
    expect.stringMatching(/^ +1308.57$/),
    'ask@north.example  1,334.55',
  ]);
});

test('prints everything between the lines and the amount due on the short receipts of the demo', async () => {
  // Takes the template from the demo's own data, so changes to that sheet are tested here too.
  const receipt = sheetTable(hardware).rows.find(({ doc_type }) => doc_type === 'bt_sales');
  db.upsert('pdf_header_footer', receipt as never);
  Object.assign(flags, { apr_has_tax: '1', app_bt_rounding: '1' });
  await BluetoothPrinter.printOrder(await save());
  const amounts = ['ROUNDING ADJ.  (RM0.02)', 'SALES TAX 6%  RM80.07', 'AMOUNT DUE  RM1,414.60'];
  expect(paper()).toEqual(expect.arrayContaining(amounts));
});

test('prints the credit note of returned goods, unless the document is printed alone', async () => {
  setDocumentType('invoice');
  const cart = newDocument(db, 'invoice');
  cart.put({ ...soldLine('TEA', 2, 5), sub_total: 10 });
  // The returned line isn't subtracted from the invoice. It goes to a credit note of its own,
  // hence the amounts 10 and 4 below.
  cart.put({ ...soldLine('TEA', 1, 4), sub_total: 4, is_return: true });
  const number = String(await cart.save(HEADER));
  await BluetoothPrinter.printOrder(number);
  const dues = () => paper().filter((row) => row.startsWith('AMOUNT DUE'));
  expect(dues()).toEqual(['AMOUNT DUE  RM10.00', 'AMOUNT DUE  RM4.00']);
  await BluetoothPrinter.printOrder(number, { alone: true });
  // Two amounts from the first print and one from the second, which leaves out the credit note.
  expect(dues()).toHaveLength(3);
});

test('tells why the document and its credit note were not printed', async () => {
  const cart = newDocument(db, 'sales');
  cart.put({ ...soldLine('TEA', 2, 5), sub_total: 10 });
  cart.put({ ...soldLine('TEA', 1, 4), sub_total: 4, is_return: true });
  const number = String(await cart.save(HEADER));
  // The first failure meets the document, the second its credit note. One is an ordinary error and
  // the other a `PrinterError`, so the dialog has to show two different reasons.
  vi.spyOn(PrinterManagerV2, 'submitPrintJob')
    .mockRejectedValueOnce(new Error('no paper'))
    .mockRejectedValueOnce(new PrinterError('lost'));
  // Not awaited yet: the dialog has to be answered before the result is known.
  const printed = printSaved(number);
  expect(await tapInDialog('CANCEL')).toMatch(/Check the printer and its paper.*\n\n.*does not answer/);
  expect(await printed).toBe(false);
});

test("shows a document's payment, and the invoices that a credit note reduces", async () => {
  const number = await save('credit');
  const invoice = {
    invoice_code: 'INV-9',
    invoice_date: '2026-12-24',
    invoice_details: [{ item_code: 'TEA', item_name: 'Tea', uom: 'PCS', quantity: 5 }],
  };
  const [line] = db.from('order_item_table').where({ order_id: number }).all();
  // The reduced invoice is kept as JSON text on the line of the credit note.
  db.upsert('order_item_table', { ...line, return_item: JSON.stringify(invoice) });
  db.upsert('salesperson_payment', {
    payment_id: 'OR-1',
    cust_code: 'C1',
    with_doc_id: number,
    payment_amount: 1300,
    unapplied_amount: 0,
  });
  await BluetoothPrinter.printOrder(number);
  // The dots in the date pattern match any separator. The 5 delivered are the invoice's quantity,
  // not that of the credit note.
  expect(paper()).toEqual(
    expect.arrayContaining([
      'Receipt No:  OR-1',
      'Total Amt:  RM1,334.55',
      'Payment Amt:  RM1,300.00',
      expect.stringMatching(/^INV-9 +24.12.2026 +5PCS$/),
      'TOTAL DELIVERED  5',
    ]),
  );
});

test('counts free goods by the piece, and the members of a package as one', async () => {
  const cart = newDocument(db, 'sales');
  const member = {
    ...{ child_code: 'TEA', child_name: 'TEA name', child_desc: 'FOC', child_parent: 'TEA', child_qty: 5 },
    ...{ child_unit_price: 0, child_total: 0, child_uom: 'PCS', child_salesperson_remark: 'FOC' },
  };
  cart.put({ ...soldLine('TEA', 10, 2), parent: 'FOC', isPackage: true, hasFoc: true, children: [member] });
  // Together 18: 10 pieces and 5 free ones, then 2 sets and 1 for their members.
  cart.put({ ...soldLine('SET', 2, 8), parent: 'PACKAGE', isPackage: true, children: [member, member] });
  await BluetoothPrinter.printOrder(String(await cart.save(HEADER)));
  expect(paper()).toContain('SUB QTY  18');
});

test('adds up quantities with decimals', async () => {
  const cart = newDocument(db, 'sales');
  // In floating point 0.1 + 0.2 is 0.30000000000000004, so a plain sum would show on the receipt.
  for (const quantity of [0.1, 0.2]) cart.put({ ...soldLine('TEA', quantity, 10), sub_total: 10 * quantity });
  await BluetoothPrinter.printOrder(String(await cart.save(HEADER)));
  expect(paper()).toContain('SUB QTY  0.3');
});

test('fails without counting a print when the printer is out of range', async () => {
  const number = await save();
  bluetooth.state.isInReach = false;
  bluetooth.state.connected = false;
  await expect(BluetoothPrinter.printOrder(number)).rejects.toEqual(new PrinterError('lost'));
  // A failed print must not be counted, or the first real one would be marked as a reprint.
  expect(db.from('printcount').all()).toEqual([]);
  await expect(BluetoothPrinter.printOrder('SO-?')).rejects.toThrow();
});
