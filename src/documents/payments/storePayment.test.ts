/*
 * Checks which numbers new payments get, and what edits and removals leave in the payment's own
 * and linked rows. Each test has a fresh company, and `entry` fills in a complete payment so that
 * a test names only what differs.
 */
import { beforeEach, expect, it } from 'vitest';
import { removePayment } from '@/storage/delete/payments';
import type { CompanyStore } from '@/storage/schema/tables';
import { draftNumber } from '../draft';
import { openTestCompany } from '../testCompany';
import { type PaymentEntry, storePayment } from './storePayment';

let db: CompanyStore;

beforeEach(async () => {
  db = await openTestCompany();
  // Numbering goes on after the 41 in `or_prefix`, so the first new payment is OR-A-7-42.
  db.upsert('doc_id', { loginId: 7, or_prefix: 'OR-41', doc_suffix: 'A', server_device_id: '7' });
});

const cheque = { payment_method: 'CHEQUE', payment_cheque_no: 'A-1', payment_attachment: 'data:,photo' };
const invoice = (knockoff_amount: number) => ({ doc_code: 'INV-1', doc_amount: 100, knockoff_amount });
const entry = (more: Partial<PaymentEntry> = {}): PaymentEntry => ({
  cust_code: 'C1',
  salesperson_id: 7,
  payment_amount: 100,
  line: cheque,
  documents: [invoice(40)],
  ...more,
});
const stored = (id: string) => db.get('salesperson_payment', id);

it('uses a new number, even while another payment is being entered', () => {
  expect(storePayment(db, entry())).toBe('OR-A-7-42');
  // Asking for the draft's number reserves 43, so the next stored payment has to skip it.
  expect(draftNumber(db, 'payment', 7)).toBe('OR-A-7-43');
  expect(storePayment(db, entry())).toBe('OR-A-7-44');
  expect(stored('OR-A-7-42')).toMatchObject({ cancel_status: 0, payment_dtl: [cheque], log: [] });
});

it('changes only the edited payment and logs the values before and after', () => {
  const [id, other] = [storePayment(db, entry()), storePayment(db, entry({ documents: [invoice(60)] }))];
  const change = (more: Partial<PaymentEntry>) => storePayment(db, entry({ payment_id: id, ...more }));
  change({ cust_code: 'C2', payment_amount: 70, documents: [invoice(70)] });
  // The customer returns to C1 here, because `entry` fills in what isn't named.
  change({ payment_amount: 80, documents: [] });
  // Each edit adds one log entry that starts from the values of the one before: 100 to 70, then 70
  // to 80. The cheque is still there once, not once per edit.
  expect(stored(id)).toMatchObject({
    payment_amount: 80,
    payment_dtl: [cheque],
    payment_doc: [],
    log: [
      {
        prev_cust: 'C1',
        new_cust: 'C2',
        prev_amount: 100,
        new_amount: 70,
        prev_doc: [invoice(40)],
        new_doc: [invoice(70)],
        new_dtl: [{ payment_cheque_no: 'A-1' }],
      },
      { prev_amount: 70, new_amount: 80, prev_doc: [invoice(70)], new_doc: [] },
    ],
  });
  // Both payments name INV-1, so this would fail if an edit replaced rows by document code alone.
  expect(stored(other)?.payment_doc).toMatchObject([invoice(60)]);

  removePayment(db, id);
  removePayment(db, other);
  // The counts cover whole tables, so the copies of lines and documents kept for the logs must be
  // gone too.
  const tables = ['payment_documents', 'salesperson_payment_dtl', 'salesperson_payment_log'] as const;
  expect(tables.map((table) => db.from(table).count())).toEqual([0, 0, 0]);
});
