/*
 * Tests what happens to lines, companion documents, payments and visits when a document gets
 * another customer. The tests go through `give`, which prepares the change and then applies it, as
 * callers must. The first group runs on a new and on a saved sales document; the second starts
 * from a saved invoice with a credit note and a delivery order. Each test gets a newly opened test
 * company, and flags are cleared afterwards.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { editSaved } from '@/cart/editSaved';
import { clearFlags, flags } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { prepareCustomerChange } from './changeCustomer';
import type { UnfitLines } from './lines/fitToCustomer';
import { LOST_INVOICE } from './lines/lineRecords';
import { savedHeader } from './loadDocument';
import { newDocument } from './newDocument';
import { openDocument } from './openDocument';
import { savedDocument } from './savedDocument';
import { HEADER, logIn, openTestCompany, soldLine } from './testCompany';
import { bindCheckinAndOrder } from './visitDocuments';
import type { WorkingDocument } from './workingDocument';

let db: CompanyStore;

const invoice = JSON.stringify({ invoice_code: 'IV-1', invoice_details: [{ quantity: 5 }] });
/**
 * project_details is a JSON string inside the JSON, so it has to be stringified separately. The
 * customer code in it decides whether a project fits.
 */
const projectOf = (cust_code: string) =>
  JSON.stringify({ project_code: 'P', project_desc: 'Hall', project_details: JSON.stringify({ cust_code }) });

beforeEach(async () => {
  db = await openTestCompany();
  logIn(7);
});
afterEach(clearFlags);

/**
 * Changes the customer code and keeps the other customer fields. The unfit lines are reduced to
 * product codes for short comparisons; `undefined`, for an unchanged code, is passed on. A missing
 * document throws, so that it can't be mistaken for that `undefined`.
 */
const give = async (document: WorkingDocument | undefined, cust_code: string) => {
  if (!document) throw new Error('no document');
  const changeCustomer = await prepareCustomerChange(db, document);
  const unfit = changeCustomer({ ...document.customer(), cust_code });
  const codes = (lines: UnfitLines['invoice']) => lines.map(({ line }) => line.product_code);
  return unfit && { ...unfit, invoice: codes(unfit.invoice), project: codes(unfit.project) };
};

/** New and saved documents must behave the same. */
it.each(['', 'SO-1'])(
  'keeps all lines for another customer, without the details of the former one (saved as "%s")',
  async (id) => {
    flags.app_item_project_bycust = '1';
    const document = openDocument(db, 'sales', id);
    // The document needs C1 before lines are added, because the later change compares the new code
    // with this one.
    await give(document, 'C1');
    document?.put({ ...soldLine('TEA', 2, 5), is_return: true, return_item: invoice });
    document?.put({ ...soldLine('MILK', 3, 4), project_no: projectOf('C1') });
    // This project already belongs to C2, so it must survive the change to C2. SALT is returned
    // without naming an invoice and has nothing to lose.
    document?.put({ ...soldLine('RICE', 1, 9), project_no: projectOf('C2') });
    document?.put({ ...soldLine('SALT', 1, 2), is_return: true });

    expect(await give(document, 'C1')).toBeUndefined();
    expect(await give(document, 'C2')).toMatchObject({ invoice: ['TEA'], project: ['MILK'] });
    // Quantities and prices are untouched: TEA still has 2 × 5 = 10. Only the reference to the
    // invoice and the project of C1 are replaced.
    expect(document?.lines()).toMatchObject([
      { product_code: 'TEA', quantity: 2, sub_total: 10, is_return: true, return_item: LOST_INVOICE },
      { product_code: 'MILK', quantity: 3, sub_total: 12, project_no: '' },
      { product_code: 'RICE', project_no: projectOf('C2') },
      { product_code: 'SALT' },
    ]);
    // Going back doesn't restore the invoice. TEA still carries LOST_INVOICE and is reported
    // again.
    expect(await give(document, 'C1')).toMatchObject({ invoice: ['TEA'] });
  },
);

describe('a saved invoice', () => {
  const INV = 'INV-KL-1-41';
  // Finds the first stored document of a type, which is enough here because the invoice makes one
  // of each. Gives `undefined` if there is none.
  const madeFrom = (doc_type: string) =>
    db
      .from('order_table')
      .where({ doc_type })
      .all()
      .map(({ order_id }) => savedDocument(db, order_id))[0];

  // The returned MILK leads to the credit note, and makeDeliveryOrder to the delivery order. The
  // tests below rely on both and on the number INV.
  beforeEach(async () => {
    const cart = newDocument(db, 'invoice');
    await give(cart, 'C1');
    cart.put(soldLine('TEA', 2, 5));
    cart.put({ ...soldLine('MILK', 1, 4), is_return: true, return_item: invoice });
    expect(await cart.save(HEADER, { makeDeliveryOrder: true })).toBe(INV);
  });

  it('takes its credit note and delivery order along, even if they were looked at before', async () => {
    // Opens a saved companion for editing, as a user would by looking at it. What this leaves
    // behind must not bring the former customer back.
    const look = (document?: WorkingDocument) => {
      const header = document && savedHeader(db, document.number());
      if (header) editSaved(db, header);
    };
    look(madeFrom('deliveryorder'));
    // MILK is expected once, although the change also fits the companion documents to the
    // customer.
    expect(await give(savedDocument(db, INV), 'C2')).toMatchObject({ invoice: ['MILK'] });
    look(madeFrom('deliveryorder'));
    for (const type of ['credit', 'deliveryorder']) {
      expect(madeFrom(type)?.customer()).toMatchObject({ cust_code: 'C2' });
    }
    expect(madeFrom('credit')?.lines()).toMatchObject([{ product_code: 'MILK', return_item: LOST_INVOICE }]);
  });

  // Three payments cover the cases: CASH has neither mark and moves to C2, LINK is unpaid and can
  // still be paid by C1, ONLINE is already paid. ONLINE has a link too, but counts as paid and so
  // isn't in `linked`.
  it('takes cash along, but leaves what is paid online or by link to its payer', async () => {
    const pay = (payment_id: string, how: { is_paid?: boolean; has_link?: boolean }) =>
      db.upsert('salesperson_payment', { payment_id, cust_code: 'C1', with_doc_id: INV, ...how });
    pay('CASH', {});
    pay('LINK', { has_link: true });
    pay('ONLINE', { is_paid: true, has_link: true });
    expect(await give(savedDocument(db, INV), 'C2')).toMatchObject({
      paid: [{ id: 'ONLINE' }],
      linked: ['LINK'],
      moved: [{ id: 'CASH' }],
    });
    // The payments left to C1 are also released from the invoice, so their with_doc_id is empty.
    expect(db.from('salesperson_payment').all()).toMatchObject([
      { payment_id: 'CASH', cust_code: 'C2', with_doc_id: INV },
      { payment_id: 'LINK', cust_code: 'C1', with_doc_id: '' },
      { payment_id: 'ONLINE', cust_code: 'C1', with_doc_id: '' },
    ]);
  });

  it.each([
    ['leaves the visit to its former customer', ['C2'], []],
    ['stays in the visit if its customer is chosen again', ['C2', 'C1'], [INV]],
  ])('%s', async (_what, chosen, documents) => {
    const visit = { random_id: '1', cust_id: 1, cust_name: 'A', branch_name: '', person_meet: '' };
    db.upsert('check_in_table', { ...visit, check_in_id: 'V-1', cust_code: 'C1', salesperson_id: 7 });
    bindCheckinAndOrder(db, INV, 'V-1');
    // This copy is opened before the change and saved after it. Each change works on a copy of its
    // own, so saving the older one must not undo the result.
    const opened = savedDocument(db, INV);
    for (const cust_code of chosen) await give(savedDocument(db, INV), cust_code);
    await opened?.save(HEADER);
    expect(db.get('check_in_table', 'V-1')?.documents).toEqual(documents);
    // The tie is stored on both sides, and the order must agree with the visit.
    expect(db.get('order_table', INV)?.checkin).toEqual(documents.length > 0 ? ['V-1'] : []);
  });
});
