import { expect, test } from 'vitest';
import { printedDocument } from '@/output/printedDocument';
import { documentFromOffice } from './documentFromOffice';
import { from_store } from './loadDocument';
import { newDocument } from './newDocument';
import { HEADER, openTestCompany, product, soldLine } from './testCompany';
import { wireLines } from './transfer/wireLines';

test('a document comes back from the office as it was sent: no deleted lines, the same percentages, money and sums', async () => {
  const db = await openTestCompany();
  db.upsert('product_table', [{ ...product('TEA'), QR_code: '955' }, product('RICE')]);
  const cart = newDocument(db, 'sales');
  cart.put({ ...soldLine('TEA', 2, 10), discount_1: 10, sub_total: 18 });
  cart.put({ ...soldLine('RICE', 1, 5), sub_total: 5, is_dob: true });
  const saved = from_store(db, String(await cart.save(HEADER)));
  const sent = wireLines('SO-9', saved?.OrderItemsList ?? [], [], new Date());
  const page = JSON.stringify([
    {
      order_id: 'SO-9',
      cust_code: 'C1',
      cust_company_name: 'A & B <x>',
      grand_total: '23.00',
      order_udf: 'none',
      orderItemArr: [...sent, { ...sent[0], product_code: 'GONE', cancel_status: '1' }],
    },
  ]);

  const document = documentFromOffice(db, page);
  expect(document).toMatchObject({
    order_id: 'SO-9',
    cust_name: 'A & B <x>',
    grand_total: 23,
    udf_fields: [],
    num_of_dob_items: 1,
    OrderItemsList: [
      { product_code: 'TEA', quantity: 2, discount_1: 2, QR_code: '955', children: [] },
      { product_code: 'RICE', is_dob: true },
    ],
  });
  expect(document && printedDocument(db, document)?.totals.due).toBe(23);
});

test.each(['', '[]', '{}', 'loading', '5', '[5]'])('a page that holds %j shows no document', async (text) => {
  expect(documentFromOffice(await openTestCompany(), text)).toBeUndefined();
});
