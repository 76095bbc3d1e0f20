/*
 * Tests how a document's payment is numbered, sent, updated and kept, against the test server in
 * `office`. `save` writes a document's rows directly, and `pay` stores a payment through
 * `paymentNumber` and `storePayment`. The tests then send records and compare what the server
 * received with what the device still stores. Each test starts from a reset office with emptied
 * document, payment and outbox tables.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';

/**
 * Static imports would be evaluated before this line, so the modules below are imported
 * dynamically to load once the office is open.
 */
const office = await openTestOffice();
const { send } = await import('@/outbox/send');
const { convertDocumentToType } = await import('../documentCalls');
const { from_store } = await import('../loadDocument');
const { newDocument } = await import('../newDocument');
const { savedDocument } = await import('../savedDocument');
const { HEADER, soldLine } = await import('../testCompany');
const { isPaidOnline, notePaidOnline } = await import('./paidOnline');
const { paymentNumber } = await import('./documentPayment');
const { storePayment } = await import('./storePayment');

// Hides the warnings about the interrupted connection.
vi.spyOn(console, 'warn').mockImplementation(() => {});

afterAll(office.close);

const line = { payment_method: 'Cash' };

/**
 * The document has one line of 100 and no `grand_total`, so a test that needs a total sets it or
 * changes the line.
 */
const save = (order_id: string, doc_type: string): void => {
  const db = companyDB();
  const header = { random_id: order_id, order_date: '2026-03-05 09:30', order_remark: '', order_status: 0 };
  db.upsert('order_table', { ...header, order_id, doc_type, cust_code: 'A', salesperson_id: 2 });
  const id = db.from('order_item_table').count() + 1;
  const goods = { product_code: 'TEA', quantity: 1, unit_price: 100, unit_uom: 'PCS', sub_total: 100 };
  db.upsert('order_item_table', { ...goods, order_item_id: id, order_id, random: '1', status: 0 });
};

const pay = (with_doc_id: string, type: string, payment_amount = 100): string => {
  // A document that already has a payment gets that payment's number back, so a second call
  // changes it instead of adding another.
  const payment_id = paymentNumber(companyDB(), with_doc_id, type);
  const owner = { cust_code: 'A', salesperson_id: 2 };
  return storePayment(companyDB(), { ...owner, payment_id, with_doc_id, payment_amount, line });
};

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  // A leftover payment or outbox entry would count as taken and give the expected numbers a
  // suffix.
  for (const table of ['order_table', 'order_item_table', 'salesperson_payment', 'outbox'] as const) {
    db.from(table).delete();
  }
  db.upsert(
    'customer_table',
    ['A', 'B'].map((cust_code, at) => ({ cust_id: at + 1, cust_code, cust_company_name: cust_code })),
  );
});

/** Payments of the second one have the document's own number. */
const NUMBERS = ['SO-1', 'IV-1'];

describe('the payment of a document', () => {
  // Both documents end in KL-7-42 and would have the payment number ORN-KL-7-42 as invoices.
  it.each(['stored', 'sent'])('never uses the number of another payment that is %s', async (other) => {
    save('INV-KL-7-42', 'invoice');
    save('SO-KL-7-42', 'sales');
    expect(pay('INV-KL-7-42', 'invoice')).toBe('ORN-KL-7-42');
    // The payment goes along with its document, so its number may then be known only from the
    // outbox.
    if (other === 'sent') await send(companyDB(), 'document', 'INV-KL-7-42');
    await convertDocumentToType(['SO-KL-7-42'], 'invoice');
    // The plain number is taken by the other document's payment, and copies are counted from 2.
    const own = pay('SO-KL-7-42', 'invoice', 60);
    expect(own).toBe('ORN-KL-7-42-2');
    // The payment is now found by its document before any number is made up, so there is no third
    // one.
    expect(pay('SO-KL-7-42', 'invoice', 70)).toBe(own);
  });

  it.each(NUMBERS)('of %s is kept if entered while the former one is being deleted', async (id) => {
    save(id, 'sales');
    const former = pay(id, 'sales');
    // The delay keeps the cancellation waiting while the new payment is entered.
    await office.misbehave({ match: former, do: 'delay', ms: 150 });
    // This isn't awaited, and `pay` follows at once. `send` therefore has to note the cancellation
    // in the outbox before it first pauses, or `paymentOf` would still return the former payment
    // and the new amount would go into it.
    const deleted = send(companyDB(), 'payment', former, 'cancelled');
    const payment = pay(id, 'sales', 60);
    // The second entry changes the new payment from 60 to 70 and leaves the former one alone.
    expect(pay(id, 'sales', 70)).toBe(payment);
    // As printed on the receipt.
    expect(from_store(companyDB(), id)?.payment).toMatchObject({ payment_amount: 70 });
    await deleted;
    expect(await send(companyDB(), 'document', id)).toMatchObject({ isTaken: true });
    // The cancellation arrives first. The list must match in length, so the amount of 60 was never
    // sent.
    expect(await office.received('transfer_payment')).toMatchObject([
      { id: former, object: { cancel_status: 1 } },
      { id: payment, object: { payment_amount: 70, cancel_status: 0 } },
    ]);
  });

  it.each(NUMBERS)('is sent with the salesperson, new customer and outstanding amount of %s', async (id) => {
    save(id, 'sales');
    const payment = pay(id, 'sales', 60);
    // This changes the document behind the payment's back: the payment was stored for customer A.
    // The values in the request must therefore come from the document when it is sent, with 130 −
    // 60 = 70 outstanding.
    companyDB().upsert('order_table', { order_id: id, cust_code: 'B', grand_total: 130 });
    expect(await send(companyDB(), 'document', id)).toMatchObject({ isTaken: true });
    expect(await office.received('transfer_payment')).toMatchObject([
      { id: payment, object: { cust_code: 'B', salesperson_id: 2, outstanding_amount: 70 } },
    ]);
  });

  it('updates the outstanding amount when lines change, before the document is saved', async () => {
    save('SO-1', 'sales');
    const payment = pay('SO-1', 'sales', 60);
    const document = savedDocument(companyDB(), 'SO-1');
    const open = () => companyDB().get('salesperson_payment', payment)?.outstanding_amount;
    // Two pieces at 100 make 200, and 200 − 60 leaves 140.
    document?.setQuantity(1, 2);
    expect(open()).toBe(140);
    const online = { payment_id: 'ONLINE', cust_code: 'A', with_doc_id: 'SO-1', payment_amount: 40 };
    // A second payment for the same document, already paid, has to reduce the open amount as well.
    companyDB().upsert('salesperson_payment', { ...online, is_paid: true });
    // Three pieces make 300, and 300 − 60 − 40 leaves 200.
    document?.setQuantity(1, 3);
    expect(open()).toBe(200);
    expect(await send(companyDB(), 'payment', 'ONLINE')).toMatchObject({ isTaken: true });
    // Without its only line the document is worth 0, so 0 − 60 − 40 gives −100. The online payment
    // still counts after it was sent.
    document?.remove(1);
    expect(open()).toBe(-100);
  });

  it('settles what a payment left open that was transferred before the document was saved', async () => {
    const document = newDocument(companyDB(), 'invoice');
    document.keepCustomer({ ...document.customer(), cust_code: 'A' });
    document.put(soldLine('TEA', 20, 5));
    const first = pay(document.number(), 'invoice', 40);
    // The payment is sent while its document exists only as a draft.
    expect(await send(companyDB(), 'payment', first)).toMatchObject({ isTaken: true });
    const second = pay(document.number(), 'invoice', 60);
    document.save(HEADER);
    // The line is worth 20 × 5 = 100. With 40 already transferred and 60 entered here, nothing is
    // left open.
    expect(companyDB().get('salesperson_payment', second)).toMatchObject({ outstanding_amount: 0 });
  });

  it('becomes paid when the server confirms the online payment', async () => {
    save('SO-1', 'sales');
    const payment = pay('SO-1', 'sales');
    const isNoted = () => companyDB().get('salesperson_payment', payment)?.is_paid;
    // The elements are evaluated in order, so `isNoted` reads the stored payment after the answer
    // has been handled.
    expect([await isPaidOnline(companyDB(), payment), isNoted()]).toEqual([false, false]);
    // This plays the customer who pays on the server's page, of which the device isn't told.
    await fetch(`${office.url}/paid/${payment}`, { method: 'POST' });
    // The interruption hits one request. No answer gives `undefined` rather than false and leaves
    // the stored payment as it was; the next request succeeds.
    await office.misbehave({ match: 'webview/payment', do: 'dropBefore' });
    expect([await isPaidOnline(companyDB(), payment), isNoted()]).toEqual([undefined, false]);
    expect([await isPaidOnline(companyDB(), payment), isNoted()]).toEqual([true, true]);
  });

  it.each(['final', 'cancelled'] as const)(
    'leaves the photos of a document with the same number if it is sent as %s',
    async (as) => {
      save('IV-1', 'sales');
      const photo = { upload_filename: 'shop.jpg', upload_image: 'data:,', upload_type_name: 'Shop' };
      // The payment sent below has the number IV-1 too, so only the bind type shows that this
      // photo belongs to the document.
      const owner = { upload_salesperson_id: 2, upload_bind_id: 'IV-1', upload_bind_type: 'SO' };
      companyDB().upsert('salesperson_upload_v2', { ...photo, ...owner, taken_date: new Date() });
      expect(await send(companyDB(), 'payment', pay('IV-1', 'sales'), as)).toMatchObject({ isTaken: true });
      expect(companyDB().get('salesperson_upload_v2', 'shop.jpg')).toBeDefined();
    },
  );

  it.each(NUMBERS)('stays when %s is cancelled after payment through a link', async (id) => {
    flags.app_payment_online = '1';
    save(id, 'sales');
    const payment = pay(id, 'sales');
    const photo = { upload_filename: 'slip.jpg', upload_image: 'data:,', upload_type_name: 'Slip' };
    const owner = { upload_salesperson_id: 2, upload_bind_id: payment, upload_bind_type: 'PM' };
    companyDB().upsert('salesperson_upload_v2', { ...photo, ...owner, taken_date: new Date() });
    await fetch(`${office.url}/paid/${payment}`, { method: 'POST' });
    // This must come before the cancellation: it finds the unpaid payment by the document's
    // number, asks the server and stores that it is paid.
    await notePaidOnline(companyDB(), id);
    await send(companyDB(), 'document', id, 'cancelled');
    expect(companyDB().get('salesperson_upload_v2', 'slip.jpg')).toBeDefined();
    // The paid payment outlives its document and only loses its tie to it.
    expect(companyDB().get('salesperson_payment', payment)).toMatchObject({ with_doc_id: '', is_paid: true });
    // Neither a transfer nor a cancellation of the payment was sent.
    expect(await office.received('transfer_payment')).toEqual([]);
  });
});
