/*
 * Stores a payment with three credit notes, reads it back and checks what the conversion makes of
 * each.
 */
import { expect, it } from 'vitest';
import { withoutOwnKeys } from '@/storage/schema/ownKey';
import { openTestCompany } from '../testCompany';
import { convertPaymentDetails } from './convertPaymentDetails';
import { storePayment } from './storePayment';

it("sends credit notes as parsed values, and the payment without those that can't be parsed", async () => {
  const db = await openTestCompany();
  // The `cn_ko` fields are JSON text within the note's JSON, so they need a second parse. The text
  // 'null' is valid and gives null.
  const record = { id: 3, cn_ko_location: '{"lat":3}', cn_ko_items: '[{"qty":1}]', cn_ko_udf: 'null' };
  // `JSON.stringify` drops a key that is undefined, so parsing the second note's `cn_ko_udf`
  // throws and the whole note becomes "". Empty text isn't JSON at all and ends the same way.
  const notes = [
    JSON.stringify({ amount: 20, document: record }),
    JSON.stringify({ amount: 20, document: { ...record, cn_ko_udf: undefined } }),
    '',
  ];
  const payment_id = storePayment(db, {
    cust_code: 'C1',
    salesperson_id: 7,
    payment_amount: 100,
    line: {},
    documents: notes.map((cn_ko_doc, place) => ({ doc_code: `INV-${place}`, cn_ko_doc })),
  });
  const stored = db.get('salesperson_payment', payment_id);
  if (!stored) throw new Error('It was not stored');
  expect(convertPaymentDetails(withoutOwnKeys(stored)).payment_doc).toMatchObject([
    {
      doc_code: 'INV-0',
      cn_ko_doc: {
        amount: 20,
        document: { id: 3, cn_ko_location: { lat: 3 }, cn_ko_items: [{ qty: 1 }], cn_ko_udf: null },
      },
    },
    { doc_code: 'INV-1', cn_ko_doc: '' },
    { doc_code: 'INV-2', cn_ko_doc: '' },
  ]);
});
