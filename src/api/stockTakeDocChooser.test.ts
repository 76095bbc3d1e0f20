/*
 * Runs the chooser through its dialog against an empty company with one product. The attempts that
 * must fail come first, so that the stock take is still open when the successful one runs.
 */
import { beforeEach, expect, it } from 'vitest';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { clearFlags, flags } from '@/foundation/state/flags';
import { UiTexts } from '@/foundation/texts/UiTexts';
import { currentDialog } from '@/platform/dialogs';
import { tapInDialog } from '@/platform/testDialogs';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { stockTakeDocChooser } from './stockTakeDocChooser';

beforeEach(async () => {
  clearFlags();
  await openEmptyCompany();
  setDocumentType('sales');
});

it('creates a document of the chosen type from a stock take, or none if the user cancels', async () => {
  // The only flag that is on, so Invoice is the only type offered beside CANCEL.
  flags.app_invoice = '1';
  const db = companyDB();
  const updated_at = new Date();
  db.upsert('product_table', { product_code: 'TEA', search_price: 2.5, search_uom: 'PCS', updated_at });
  db.upsert('saved_stock_take', { st_id: 5, salesperson_id: 7 });
  db.upsert('doc_id', { loginId: 7, doc_suffix: 'KL', server_device_id: '1', inv_prefix: 'INV-8' });
  const product = { product_name: 'Tea', product_remark: '', product_desc: '' };
  const lines = [
    { ...product, product_code: 'TEA', suggested_quantity: 4, foc_qty: 1 },
    { ...product, product_code: 'TEA', suggested_quantity: 0 },
  ];
  const choose = async (label: string, st_items: typeof lines) => {
    const stockTake = { st_id: 5, cust_code: 'C1', created_date: new Date(), salesperson_id: 7, st_items };
    const chosen = stockTakeDocChooser(stockTake, UiTexts.en);
    // The dialog opens asynchronously, so the test waits for it before it reads the buttons and
    // taps.
    await expect.poll(currentDialog).toBeDefined();
    expect(currentDialog()?.buttons.map(({ text }) => text)).toEqual(['Invoice', 'CANCEL']);
    await tapInDialog(label);
    return chosen;
  };
  expect(await choose('CANCEL', lines)).toBe('-1');
  // The remaining line has quantity 0, which leaves nothing to convert.
  expect(await choose('Invoice', lines.slice(1))).toBe('0');
  const gone = { ...product, product_name: 'Old', product_code: 'GONE', suggested_quantity: 1 };
  expect(await choose('Invoice', [gone])).toBe('0');
  await expect.poll(() => currentDialog()?.message).toContain('Old');
  // Closes the error message, so that the next call finds its own dialog.
  await tapInDialog('OKAY');
  expect(db.get('saved_stock_take', 5)?.deleted).toBe(false);
  expect(await choose('Invoice', lines)).toBe('1');
  // The stock take already has a document, so no second one is made.
  expect(await choose('Invoice', lines)).toBe('0');
  expect(db.get('saved_stock_take', 5)).toMatchObject({ deleted: true, doc_ref_id: 'INV-KL-1-9' });
  const [document] = db.from('order_table').all();
  // 4 pieces at 2.5 make 10; the free piece adds nothing.
  expect(document).toMatchObject({ order_id: 'INV-KL-1-9', doc_type: 'invoice', grand_total: 10 });
  expect(document?.items).toMatchObject([{ parent: 'FOC', sub_total: 10, children: [{ child_qty: 1 }] }]);
  // The number moved from 8 to 9 just once, so the failed and repeated attempts used none.
  expect(db.get('doc_id', 7)?.inv_prefix).toBe('INV-9');
});
