/*
 * Checks what happens to an invoice's payment when the invoice gets another customer, both on the
 * device and in the test office. `start` creates an invoice of C7, then the named steps pay, send,
 * save or change the customer in the order a case lists them. The steps share `number`,
 * `payment_id`, `isSaved` and `named`, so a payment has to be made before it can be transferred.
 * Results are compared as three facts: whether the invoice shows the payment, whether the user was
 * told of it, and what the office received.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { TableName } from '@/storage/schema/tables';

// Loads screens.
vi.mock('@/navigation/cartRoutes', () => ({ chooseInvoices: () => {} }));

/**
 * Static imports run before this `await`. The modules below are imported dynamically so that they
 * load after the office has been opened.
 */
const office = await openTestOffice();
const { readCart } = await import('@/cart/cartContent');
const { prepareCustomerChange } = await import('@/documents/changeCustomer');
const { companionsOf } = await import('@/documents/companions');
const { newDocument } = await import('@/documents/newDocument');
const { openDocument } = await import('@/documents/openDocument');
const { paymentNumber } = await import('@/documents/payments/documentPayment');
const { storePayment } = await import('@/documents/payments/storePayment');
const { HEADER, soldLine } = await import('@/documents/testCompany');
const { clearCart } = await import('@/outbox/clearCart');
const { send } = await import('@/outbox/send');
const { tellCustomerChange } = await import('./linesToCheck');

afterAll(office.close);

/**
 * Emptied before each case, because payments, drafts or unsent entries of an earlier case would
 * change which companions and numbers are found.
 */
const USED: readonly TableName[] = [
  'order_table',
  'order_item_table',
  'order_cart_table',
  'salesperson_payment',
  'salesperson_payment_dtl',
  'outbox',
  'document_draft',
];

/** The number of the invoice; saved invoices are opened by it. */
let number = '';
/**
 * Set by `pay`, then used to transfer the payment and to find it among those the office received.
 */
let payment_id = '';
/**
 * Decides how `invoice` opens the document: by its number once saved, before that as the one being
 * entered.
 */
let isSaved = false;
/**
 * Ids of the payments that the latest reported customer change left with the earlier customer.
 */
let named: readonly string[] = [];

/**
 * The order matters: the tables are emptied before numbering and customers are stored, and
 * `isSaved` is reset before `give` opens the invoice. The number is read last and then serves as
 * the key for payments and for reopening. The line of 20 pieces at 5 makes 100, the amount that
 * `pay` pays.
 */
const start = async (prefix: string): Promise<void> => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  for (const table of USED) db.from(table).delete();
  db.upsert('doc_id', { loginId: 2, inv_prefix: `${prefix}-7`, doc_suffix: 'A', server_device_id: '1' });
  db.upsert(
    'customer_table',
    ['C7', 'C8'].map((cust_code, at) => ({ cust_id: at + 7, cust_code, cust_company_name: cust_code })),
  );
  isSaved = false;
  named = [];
  await give('C7');
  invoice().put(soldLine('TEA', 20, 5));
  number = invoice().number();
};

/**
 * Opens the invoice anew at each call, so that a step works with what is stored and not with an
 * object from before an earlier step.
 */
const invoice = () => {
  const document = openDocument(companyDB(), 'invoice', isSaved ? number : '');
  if (!document) throw new Error('The invoice is gone');
  return document;
};

/**
 * A change that returns nothing leaves `named` untouched. Going back to C7 therefore ends with
 * `told: false` only because that change reports its own, empty lists and so replaces the id noted
 * for C8.
 */
const give = async (cust_code: string): Promise<void> => {
  const changeCustomer = await prepareCustomerChange(companyDB(), invoice());
  const unfit = changeCustomer({ ...invoice().customer(), cust_code, cust_name: cust_code });
  if (!unfit) return;
  named = [...unfit.paid.map(({ id }) => id), ...unfit.linked];
  tellCustomerChange(companyDB(), invoice(), unfit);
};

/**
 * `how` is spread after the defaults and can add to or replace them. The payment first goes to the
 * office as a draft, and the transfer step later sends the final one under the same id.
 */
const pay = async (how: object): Promise<void> => {
  const db = companyDB();
  payment_id = paymentNumber(db, number, 'invoice');
  const owner = { cust_code: invoice().customer().cust_code, salesperson_id: 2 };
  const document = { with_doc_id: number, payment_desc: number, payment_amount: 100 };
  storePayment(db, { ...owner, ...document, ...how, payment_id, line: { payment_method: 'Cash' } });
  await send(db, 'payment', payment_id, 'draft');
};

/**
 * The keys are phrases because they become part of the test titles.
 */
const steps = {
  'cash is paid': () => pay({}),
  'it is paid online': () => pay({ is_paid: true }),
  'a link is sent': () => pay({ has_link: true }),
  'C8 is chosen': () => give('C8'),
  'C7 is chosen': () => give('C7'),
  'it is saved': async () => {
    // Cases of "once it is saved" save before their first step, so a case that lists this step as
    // well would otherwise save twice.
    if (!isSaved) await invoice().save(HEADER);
    isSaved = true;
  },
  'the payment is transferred': async () => {
    expect(await send(companyDB(), 'payment', payment_id)).toMatchObject({ isTaken: true });
  },
  // Earlier versions didn't note who paid.
  'the app is updated': async () => {
    // The note on the payment can be in the saved order or in the draft, so both tables are
    // rewritten.
    for (const table of ['order_table', 'document_draft'] as const) {
      const noted = companyDB().from(table).where({ order_id: number });
      for (const { sent_apart } of noted.pick('sent_apart')) {
        // Takes the payer out of the first entry and stores the rest. The check of C7 proves that
        // there was a payer to remove; without it the case could pass without testing anything.
        const [{ payer, ...payment }] = JSON.parse(sent_apart ?? '');
        expect(payer).toBe('C7');
        noted.update({ sent_apart: JSON.stringify([payment]) });
      }
    }
  },
};

type Step = keyof typeof steps;

/** The prefix determines whether a payment and its document have different numbers. */
describe.each(['INV', 'IV'])('an invoice %s-8 of C7', (prefix) => {
  beforeEach(() => start(prefix));

  /** Whether it is shown as paid, whether the user is told of payments that stay, and what the office has. */
  describe.each(['while it is entered', 'once it is saved'])('%s', (time) => {
    // Cash follows the invoice to C8. Money paid online or payable by link stays with C7 and is
    // detached from the invoice, until C7 is chosen again. Once the final payment is transferred,
    // the office's copy no longer changes: if it was sent while detached, it stays "C7" even
    // though the device shows it with the invoice again.
    it.each<[readonly Step[], { shown: boolean; told: boolean; office: string }]>([
      [['cash is paid', 'C8 is chosen'], { shown: true, told: false, office: 'C8 with invoice' }],
      [
        ['cash is paid', 'C8 is chosen', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
      [['it is paid online', 'C8 is chosen'], { shown: false, told: true, office: 'C7' }],
      [
        ['it is paid online', 'C8 is chosen', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
      [['a link is sent', 'C8 is chosen'], { shown: false, told: true, office: 'C7' }],
      [
        ['a link is sent', 'C8 is chosen', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
      // The office has the final payment as it was sent.
      [
        ['it is paid online', 'the payment is transferred', 'C8 is chosen'],
        { shown: false, told: true, office: 'C7 with invoice' },
      ],
      [
        ['it is paid online', 'the payment is transferred', 'C8 is chosen', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
      [
        ['it is paid online', 'the payment is transferred', 'the app is updated', 'C8 is chosen'],
        { shown: false, told: true, office: 'C7 with invoice' },
      ],
      [
        ['cash is paid', 'the payment is transferred', 'C8 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
      [
        ['it is paid online', 'C8 is chosen', 'the payment is transferred', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7' },
      ],
      [
        ['it is paid online', 'the payment is transferred', 'C8 is chosen', 'it is saved', 'C7 is chosen'],
        { shown: true, told: false, office: 'C7 with invoice' },
      ],
    ])('%s', async (taken, expected) => {
      if (time === 'once it is saved') await steps['it is saved']();
      for (const step of taken) await steps[step]();
      // Gives "C7 with invoice" if the payment refers to this invoice. Any other reference is
      // appended as it is, so a wrong number makes the comparison fail. `Object` turns a payment
      // that hasn't arrived into an empty object, which can be destructured.
      const ofOffice = async () => {
        const payments = await office.received('transfer_payment');
        const { object } = payments.find(({ id }) => id === payment_id) ?? {};
        const { cust_code, with_doc_id, salesperson_id } = Object(object);
        expect(salesperson_id).toBe(2);
        return `${cust_code}${with_doc_id === number ? ' with invoice' : with_doc_id}`;
      };
      // `tellCustomerChange` doesn't wait for its sending, so there is nothing to await here and
      // the state is polled until the office has caught up.
      await expect
        .poll(async () => ({
          shown: companionsOf(companyDB(), number).length === 1,
          told: named.length === 1,
          office: await ofOffice(),
        }))
        .toEqual(expected);
    });
  });

  // An online payment outlives the cleared invoice and still carries its number. The next invoice
  // must neither list that payment as its own nor get the same number.
  it.each<[readonly Step[]]>([
    [['it is paid online']],
    [['it is paid online', 'the payment is transferred']],
    [['it is paid online', 'C8 is chosen']],
    [['it is paid online', 'C8 is chosen', 'the payment is transferred']],
  ])('is the only one with its number if %s before it is cleared', async (taken) => {
    for (const step of taken) await steps[step]();
    expect(await clearCart(companyDB(), invoice())).toBe(true);
    expect(readCart(companyDB(), invoice())?.companions).toEqual([]);
    expect(newDocument(companyDB(), 'invoice').number()).not.toBe(number);
  });
});
