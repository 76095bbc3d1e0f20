/*
 * Checks which kinds are reported as waiting, first with an invoice in the store and then after it
 * is deleted. The credit note and the payment are tied to the invoice by its id, so one set of
 * rows covers both cases.
 */
import { expect, it } from 'vitest';
import { openTestCompany } from '@/documents/testCompany';
import { activeSalesperson } from '@/storage/files/companyList';
import { waitingKinds } from './waitingKinds';

it('leaves out credit notes and payments that are sent with their invoice', async () => {
  const db = await openTestCompany();
  // Starts from an empty order table, so that only the documents saved below count.
  db.from('order_table').delete();
  const salesperson_id = activeSalesperson();
  const header = { salesperson_id, order_date: '2026-03-05 09:30', order_remark: '', order_status: 0 };
  const save = (order_id: string, random_id: string, doc_type: string, ref_docs: string[]) =>
    db.upsert('order_table', { ...header, order_id, random_id, doc_type, ref_docs });
  save('INV-1', '1', 'invoice', ['CN-1']);
  save('CN-1', '2', 'credit', ['INV-1']);
  const payment = { payment_id: 'OR-1', cust_code: 'C1', salesperson_id, cancel_status: 0 };
  db.upsert('salesperson_payment', { ...payment, with_doc_id: 'INV-1' });
  expect(waitingKinds(db)).toEqual(['invoice']);
  // CN-1 still names INV-1 in ref_docs and OR-1 in with_doc_id, so a link to a deleted invoice
  // must not keep them hidden.
  db.from('order_table').where({ order_id: 'INV-1' }).delete();
  expect(waitingKinds(db)).toEqual(['credit', 'payment']);
});
