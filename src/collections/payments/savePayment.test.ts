/*
 * Takes payments through entry, draft, saving and sending against a test office, which can be told
 * to misbehave and lists what it received. The payment tables are emptied before each case, and
 * customer C7 is stored. `collect` saves a cheque payment with a photo, and `account` shows how
 * the twelve invoices of `owed` stand afterwards, so the cases can compare the amounts on the
 * receipt, on the device and at the office.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { ageingDocument } from '@/server/pages/ageingDocument';
import { NOT_TAKEN, openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import { CHEQUE, type EnteredPayment, paymentRecord, storedEntry, timeOn } from './enteredPayment';
import { applyAmount, discardAll, loadedDebts, settledDocuments, storedDebts } from './knockOff';

/**
 * Static imports run before this line, while the `await import` calls below run after the office
 * has opened.
 */
const office = await openTestOffice();
const { draftNumber } = await import('@/documents/draft');
const { send } = await import('@/outbox/send');
const { chequePhoto, entryPhotos, keepChequePhoto } = await import('./chequePhoto');
const { settledHere } = await import('./debts');
const { enteredNewPayment, keepPayment, keptPayment } = await import('./paymentDraft');
const { savePayment } = await import('./savePayment');
const { paymentReceiptData } = await import('./receipt');

// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

const PHOTO = 'data:image/jpeg;base64,AAAA';

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  deviceStore.clear();
  await workFor('serimaju', '2');
  Object.assign(runtime, { client: 'serimaju', username: 'AMY', currency: 'RM' });
  const db = companyDB();
  for (const table of ['salesperson_payment', 'salesperson_upload_v2', 'outbox', 'document_draft'] as const) {
    db.from(table).delete();
  }
  // The counter stands at 41, so the first payment saved in a case is OR-A-7-42, with suffix and
  // device in the middle.
  db.upsert('doc_id', { loginId: 2, or_prefix: 'OR-41', doc_suffix: 'A', server_device_id: '7' });
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
});

/** Twelve invoices with balances of 90.10, 90.20 … 91.20. */
const owed = Array.from({ length: 12 }, (_, place) =>
  ageingDocument({
    code: `INV-${place}`,
    date: `2024-01-${place + 10}`,
    type: 'Invoice',
    amount: 100,
    balance: (90.1 + place / 10).toFixed(2),
  }),
);

const entered: EnteredPayment = {
  cust_code: 'C7',
  cust_name: 'Ah Seng',
  amount: 1000,
  remark: '',
  method: CHEQUE,
  cheque: { cheque_no: 'A-1', chosenDate: '2026-03-05', chosenBank: 'Bank Utara' },
};

/**
 * Combines the balances with what payments stored here already settle. Given the number of a
 * payment, its own invoices don't count as in progress.
 */
const account = (payment?: string) => loadedDebts(owed, settledHere(companyDB(), 'C7', payment));

/**
 * The photo is stored under the reserved number first, and `savePayment` then uses that same
 * number because the entry has no payment_id. With 1000, the first eleven invoices take 996.60 and
 * the twelfth gets the remaining 3.40.
 */
const collect = async (amount = 1000) => {
  const db = companyDB();
  await keepChequePhoto(db, draftNumber(db, 'payment', 2), PHOTO);
  const entry = paymentRecord({ ...entered, amount }, applyAmount(account(), amount), {
    salesperson_id: 2,
    payment_remark: '0,0',
    attachment: chequePhoto(db, draftNumber(db, 'payment', 2)),
  });
  return { entry, number: (await savePayment(db, entry)) ?? '' };
};

/**
 * Rounds each amount to whole cents before adding, so that float errors can't build up: 90.1
 * becomes 9010. It can't read a thousands separator, as '1,000.00' would give NaN.
 */
const cents = (amounts: readonly unknown[]): number =>
  amounts.reduce<number>(
    (sum, amount) => sum + Math.round(Number(String(amount).replace('RM', '')) * 100),
    0,
  );

const FAULTS = [...NOT_TAKEN, { do: 'delay', ms: 100 } as const];

// Each fault is tried on both requests, the payment and the photo, since either can break off a
// transfer halfway.
it.each(
  ['transfer_payment', 'uploadSalespersonImage'].flatMap((match) =>
    FAULTS.map((fault) => ({ match, ...fault })),
  ),
)('$match, $do: the office has the payment and its photo once, to the cent', async (fault) => {
  const { entry, number } = await collect();
  expect(number).toBe('OR-A-7-42');
  const { total, items } = paymentReceiptData(companyDB(), entry, number);
  expect([total, items.length]).toEqual(['RM1,000.00', 12]);
  expect(cents(items.map(({ knockoff_amount }) => knockoff_amount))).toBe(100_000);

  await office.misbehave(fault);
  // If the first attempt doesn't succeed, the payment must still be on the device, and a second
  // attempt must deliver it.
  if (!(await send(companyDB(), 'payment', number)).isTaken) {
    expect(companyDB().get('salesperson_payment', number)).toBeDefined();
    expect(await send(companyDB(), 'payment', number)).toMatchObject({ isTaken: true });
  }
  const [payment, ...others] = await office.received('transfer_payment');
  expect(others).toEqual([]);
  expect(payment).toMatchObject({ id: number, object: { status: 1, cust_code: 'C7', payment_amount: 1000 } });
  const documents = payment?.object.payment_doc as { knockoff_amount: number }[];
  expect(cents(documents.map(({ knockoff_amount }) => knockoff_amount))).toBe(100_000);
  expect(await office.received('uploadSalespersonImage')).toMatchObject([{ object: { bind_id: number } }]);
  const left = ['salesperson_payment', 'salesperson_upload_v2'] as const;
  expect(left.map((table) => companyDB().from(table).count())).toEqual([0, 0]);
});

it('does not add the photos of a discarded entry to the next payment', async () => {
  const db = companyDB();
  const number = draftNumber(db, 'payment', 2);
  await keepChequePhoto(db, number, PHOTO);
  await keepChequePhoto(db, number, `${PHOTO}BB`);
  expect([chequePhoto(db, number), db.from('salesperson_upload_v2').count()]).toEqual([`${PHOTO}BB`, 1]);
  entryPhotos(db, 2).delete();
  expect(db.from('salesperson_upload_v2').count()).toBe(0);
});

it('keeps a new payment with its date and applied amounts, until the user starts over', () => {
  const db = companyDB();
  // The date is included since the draft stores JSON, from which it must come back as a Date.
  const content = {
    entered: { ...entered, date: new Date(2026, 2, 5) },
    knockOff: applyAmount(account(), 100),
  };
  keepPayment(db, 2, content);
  expect(keptPayment(db, 2).entered).toEqual(content.entered);
  expect(settledDocuments(keptPayment(db, 2).knockOff)).toEqual(settledDocuments(content.knockOff));
  enteredNewPayment(db)?.startOver();
  expect([keptPayment(db, 2).entered.amount, enteredNewPayment(db)]).toEqual([0, undefined]);
});

it('never settles an invoice twice from one device, and a saved payment keeps its own invoices', async () => {
  const { number } = await collect(180.3);
  const amounts = (payment?: string) =>
    account(payment).debts.map((debt) => [debt.knockoff_amount, debt.isInProgress]);
  // 180.30 pays exactly the first two invoices, 90.10 + 90.20, which now count as in progress for
  // another payment.
  expect(amounts().slice(0, 3)).toEqual([
    [90.1, true],
    [90.2, true],
    [0, false],
  ]);
  // Seen from the payment itself, the same amounts are its own and not in progress.
  expect(amounts(number).slice(0, 2)).toEqual([
    [90.1, false],
    [90.2, false],
  ]);
});

it('settles an invoice and a debit note with the same number separately', async () => {
  // Both documents are numbered 1001, with balances of 100 and 101. Paying 140 fills the invoice
  // and leaves 40 for the debit note, so a lookup by number alone would mix them up.
  const documents = ['Invoice', 'Debit'].map((type, place) =>
    ageingDocument({ code: '1001', type, date: null, balance: 100 + place }),
  );
  const db = companyDB();
  const owing = (payment?: string) => loadedDebts(documents, settledHere(db, 'C7', payment));
  const entry = paymentRecord({ ...entered, amount: 140 }, applyAmount(owing(), 140), {
    salesperson_id: 2,
    attachment: PHOTO,
  });
  const number = (await savePayment(db, entry)) ?? '';
  expect(owing(number).debts.map(({ knockoff_amount }) => knockoff_amount)).toEqual([100, 40]);
  await savePayment(db, { ...entry, payment_id: number, payment_amount: 141 });
  expect(db.get('salesperson_payment', number)?.log[0]?.prev_doc).toHaveLength(2);
  await send(db, 'payment', number);
  expect(await office.received('transfer_payment')).toMatchObject([
    { object: { payment_doc: [{ knockoff_amount: 100 }, { knockoff_amount: 40 }] } },
  ]);
});

it('sends the credit note of an invoice, also if it has no custom fields', async () => {
  const db = companyDB();
  // The device holds the location and items as JSON text, while the office must get them as
  // objects. The null has to pass through unchanged.
  const cn_document = { id: '3', cn_ko_location: '{"lat":3}', cn_ko_items: '[{"qty":1}]', cn_ko_udf: null };
  const invoice = { code: 'INV-1', type: 'Invoice', date: '2024-01-10', amount: 100, balance: 80 };
  const credited = ageingDocument({ ...invoice, cn_from_api: 1, cn_ko_amount: 20, cn_document });
  const knockOff = applyAmount(loadedDebts([credited], settledHere(db, 'C7')), 80);
  const owner = { salesperson_id: 2, attachment: PHOTO };
  const number = await savePayment(db, paymentRecord({ ...entered, amount: 80 }, knockOff, owner));
  await send(db, 'payment', number ?? '');
  const document = { id: '3', cn_ko_location: { lat: 3 }, cn_ko_items: [{ qty: 1 }], cn_ko_udf: null };
  expect(await office.received('transfer_payment')).toMatchObject([
    { object: { payment_doc: [{ cn_ko_doc: { amount: 20, document } }] } },
  ]);
});

it('replaces the saved photo of a cheque with a new one', async () => {
  const { number } = await collect(180.3);
  const db = companyDB();
  // With the upload row gone, the photo comes from the saved payment itself, until a new upload
  // takes its place.
  db.from('salesperson_upload_v2').delete();
  expect(chequePhoto(db, number)).toBe(PHOTO);
  await keepChequePhoto(db, number, `${PHOTO}BB`);
  expect(chequePhoto(db, number)).toBe(`${PHOTO}BB`);
});

it('changes a saved payment under its number, but does not restore one that was transferred', async () => {
  const { number } = await collect(180.3);
  const db = companyDB();
  const payment = db.get('salesperson_payment', number);
  if (!payment) throw new Error('It was not saved');
  // This is the sum of all twelve balances, 12 × 90.65, not reduced by the 180.30 paid.
  expect(payment.outstanding_amount).toBe(1087.8);
  // The old distribution is discarded before the new amount is applied, so the 50 goes to INV-0
  // alone.
  const changed = paymentRecord(
    { ...storedEntry(payment, 'Ah Seng'), amount: 50 },
    applyAmount(discardAll(storedDebts(payment)), 50),
    { payment_id: number, salesperson_id: 2, attachment: payment.payment_dtl[0]?.payment_attachment ?? '' },
  );
  expect(await savePayment(db, changed)).toBe(number);
  expect(db.get('salesperson_payment', number)).toMatchObject({
    payment_amount: 50,
    unapplied_amount: 0,
    outstanding_amount: 1087.8,
    payment_remark: '0,0',
    payment_doc: [{ doc_code: 'INV-0', knockoff_amount: 50 }],
    payment_dtl: [{ payment_cheque_no: 'A-1', payment_attachment: PHOTO }],
    log: [{ prev_amount: 180.3, new_amount: 50 }],
  });
  await send(db, 'payment', number);
  // The transfer has removed the payment, so `savePayment` finds its number gone and returns
  // undefined rather than storing it again.
  expect(await savePayment(db, changed)).toBeUndefined();
  expect(db.from('salesperson_payment').count()).toBe(0);
});

it.each([7, 15, 23])('dates a payment with the chosen day here and in UTC, at %i:30', (hour) => {
  // In a zone 8 hours ahead of UTC, 1 March at 7:30 is still 28 February in UTC; in a zone behind
  // UTC, 23:30 is already 2 March there. The time must therefore be set so that both dates are the
  // 1st.
  const date = timeOn(new Date(2026, 2, 1), new Date(2026, 2, 5, hour, 30));
  expect([date.getDate(), date.getUTCDate()]).toEqual([1, 1]);
});
