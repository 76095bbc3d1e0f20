/*
 * Simulates lost, late and refused replies from a test office and checks that a record still ends
 * up on the server once. A table of cases gives each kind a way to store a record, the action it
 * arrives under and the final state expected there; the shared tests run over that table, and the
 * rest cover behaviour particular to single kinds. The tests share the office, the company store
 * and the round counter, which the setup before each test renews. A typical test stores a record,
 * sets a fault, sends, and then compares what the office received.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { currentNotices } from '@/foundation/state/notices';
import { NOT_TAKEN, openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import { endSession } from '@/storage/files/session';
import type { CompanyStore } from '@/storage/schema/tables';
import type { KindName } from './kinds';

/**
 * These imports are awaited after the office is open because a static import would be evaluated
 * before this line runs.
 */
const office = await openTestOffice();
const { newDocument } = await import('../documents/newDocument');
const { HEADER } = await import('../documents/testCompany');
const { finishOrder } = await import('../documents/selfOrder/finishOrder');
const { send, sendAndTell, sendUntilAnswered } = await import('./send');
const { sendAllWaiting } = await import('./keepSending');
const { standings } = await import('./standing');
const { keepServiceRequest } = await import('./kinds/serviceRequest');
const { v3api_getCustomerSched } = await import('../server/rest/v3api_getStored');

// Hides the warnings about the simulated failures.
vi.spyOn(console, 'warn').mockImplementation(() => {});

afterAll(office.close);

/**
 * Counts up before each test, so no two tests use the same record id: X-1 in the first, X-2 in the
 * second. ID has to be a function, because the cases are built before the first round begins.
 */
let round = 0;
const ID = () => `X-${round}`;

beforeEach(async () => {
  round += 1;
  await office.reset();
  await workFor('serimaju', '2', 'C7');
  const db = companyDB();
  for (const table of ['order_table', 'order_cart_table', 'document_draft', 'outbox'] as const) {
    // An entry left in the outbox would be picked up by sendAllWaiting in a later test and upset
    // its counts.
    db.from(table).delete();
  }
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
});

/** An order with two bundled items, one of them free. */
const storeBundleOrder = (db: CompanyStore): void => {
  // Both lines have quantity 2, but the free one has price 0 and still carries a sub_total of 8.
  // The case below therefore expects a grand_total of 10, not 18, while the 8 stays on its own
  // line.
  const item = { s_pr_code: 'TEA', s_desc: 'Tea', quantity: 2, unit_uom: 'PCS' };
  const subdtl = [
    { ...item, random_id: `${round}1`, unit_price: 5, sub_total: 10 },
    { ...item, random_id: `${round}2`, unit_price: 0, sub_total: 8, s_is_foc: 1 },
  ];
  const dtl = [{ random_id: `D-${round}`, subdtl }];
  db.upsert('order_table', {
    ...people,
    random_id: ID(),
    order_id: ID(),
    order_date: '2026-03-05 09:30',
    order_remark: '',
    order_status: 0,
    doc_type: 'sales',
    has_event_items: true,
    event_items: [{ random_id: `B-${round}`, dtl }],
  });
};

/** An order entered by the customer. */
const storeSelfOrder = (db: CompanyStore): void => {
  // The draft gets its order_id in advance, so that the finished order can be found under the id
  // the tests ask for. TEA is declared further down, which works because this function runs only
  // after the module has loaded.
  db.upsert('document_draft', { draft_id: 'sales:2', doc_type: 'sales', salesperson_id: 2, order_id: ID() });
  newDocument(db, 'sales').put({ ...TEA, quantity: 2, unit_price: 10, sub_total: 20 });
  // The 3 comes back as the expected shippingfee, beside a grand_total of 20 (2 at 10) that
  // doesn't include it.
  finishOrder(db, 3);
  newDocument(db, 'sales').clear();
};

const TEA = { product_code: 'TEA', product_name: 'Tea', unit_uom: 'PCS' };

const people = { cust_code: 'C7', salesperson_id: 2 };

/**
 * The satisfies clause on KINDS makes the type check fail for a kind that has neither a case there
 * nor a place in Apart.
 */
interface KindCase {
  /** Defaults to the name of the case. */
  readonly kind?: KindName;
  readonly action: string;
  /**
   * Compared with toMatchObject, so fields that aren't listed here are not checked.
   */
  readonly isFinal: object;
  readonly store: (db: CompanyStore) => void;
}

/** Kinds that have tests of their own, because the server doesn't replace or cancel their records by id. */
type Apart = 'job' | 'photo' | 'serviceRequest';

/** For each kind: how to store a record, where it arrives, and how to recognise the final state. */
const KINDS = {
  document: {
    action: 'transfer_order',
    isFinal: { order_status: 1, cancel_status: 0 },
    store: (db: CompanyStore) => {
      db.upsert('order_table', {
        ...people,
        random_id: ID(),
        order_id: ID(),
        order_date: '2026-03-05 09:30',
        order_remark: '',
        order_status: 0,
        doc_type: 'sales',
      });
      // The order is stored with status 0 and expected on the server with 1, so the final state
      // has to come from sending, not from this setup.
      const line = { order_item_id: round, order_id: ID(), random: '1', status: 0, unit_uom: 'PCS' };
      db.upsert('order_item_table', { ...line, product_code: 'TEA', quantity: 1, sub_total: 5 });
    },
  },
  bundleOrder: {
    kind: 'document',
    action: 'transfer_order',
    isFinal: {
      order_status: 1,
      cancel_status: 0,
      grand_total: 10,
      gst_amount: 0,
      OrderitemList: [{ sub_total: 10 }, { sub_total: 8 }],
    },
    store: storeBundleOrder,
  },
  selfOrder: {
    kind: 'document',
    action: 'transfer_order',
    isFinal: {
      order_status: '1',
      cancel_status: '0',
      order_from: 'C',
      grand_total: 20,
      shippingfee: 3,
      cust_company_name: 'Ah Seng',
      OrderitemList: [{ product_code: 'TEA', quantity: 2, sub_total: 20, sequence_no: 1 }],
    },
    store: storeSelfOrder,
  },
  payment: {
    action: 'transfer_payment',
    isFinal: { status: 1, cancel_status: 0 },
    store: (db: CompanyStore) =>
      db.upsert('salesperson_payment', { ...people, payment_id: ID(), payment_amount: 50, cancel_status: 0 }),
  },
  visit: {
    action: 'transfer_check_in',
    isFinal: { status: 2 },
    store: (db: CompanyStore) =>
      db.upsert('check_in_table', {
        ...people,
        random_id: ID(),
        check_in_id: ID(),
        cust_id: 7,
        cust_name: 'Ah Seng',
        status: 1,
      }),
  },
  stockTake: {
    action: 'transferStockTake',
    isFinal: { cust_code: 'C7' },
    // The key is the bare round number here, so the shared tests use String(round) as the id
    // instead of ID().
    store: (db: CompanyStore) => db.upsert('saved_stock_take', { ...people, st_id: round }),
  },
  stockTransfer: {
    action: 'transferStockTransfer',
    isFinal: { st_status: 1, cancel_status: 0 },
    store: (db: CompanyStore) => db.upsert('stock_transfer', { st_id: ID(), salesperson_id: 2 }),
  },
  purchaseRequest: {
    action: 'mobile/purchasereq',
    isFinal: { doc_status: '1', cancel_status: '0' },
    store: (db: CompanyStore) => db.upsert('purchase_request_coll', { doc_id: ID(), salesperson_id: 2 }),
  },
} satisfies Record<Exclude<KindName, Apart> | 'bundleOrder' | 'selfOrder', KindCase>;

/**
 * The delay holds the request open long enough for the user's action to happen during it.
 */
const FAULTS = [...NOT_TAKEN, { do: 'delay', ms: 150 } as const];

/** User actions while the record is being sent. */
const MEANWHILE = {
  'begins the next document': () => {
    newDocument(companyDB(), 'sales').put({
      product_code: 'MILK',
      quantity: 1,
      unit_price: 4,
      unit_uom: 'PCS',
    });
  },
  'saves another one': async () => {
    newDocument(companyDB(), 'sales').put({
      product_code: 'MILK',
      quantity: 1,
      unit_price: 4,
      unit_uom: 'PCS',
    });
    // The saved document would arrive under the same action as an order, so the one-element
    // comparison in the test also fails if it is sent along.
    await newDocument(companyDB(), 'sales').save(HEADER);
  },
  'clears the cart': () => newDocument(companyDB(), 'sales').clear(),
  'hands over the phone': () => workFor('serimaju', '3'),
  'taps twice': undefined,
};

const LATER = {
  'the user continues': () => {},
  'nobody is logged in': () => endSession(),
  'the user works for another company': () => workFor('KinabaluHW', '2'),
};

describe.each(Object.entries<KindCase>(KINDS))('%s', (name, { action, isFinal, store, ...own }) => {
  const kind = own.kind ?? (name as KindName);
  // Evaluated inside each test, since round is still 0 while the cases are being registered.
  const id = () => (kind === 'stockTake' ? String(round) : ID());

  // Pairs each fault with each user action. The two names come first to fill the title, and the
  // fault object follows for the test itself.
  it.each(
    FAULTS.flatMap((fault) => Object.keys(MEANWHILE).map((habit) => [fault.do, habit, fault] as const)),
  )('after %s while the user %s, the server has the record once', async (_name, habit, fault) => {
    // Taken before the user changes, so later steps keep working on the store that holds the
    // record.
    const db = companyDB();
    store(db);
    await office.misbehave({ match: action, ...fault });
    const transfer = () => send(db, kind, id());
    // Not awaited yet: the user's action below has to run while this request is still under way.
    const first = transfer();
    // A second tap during the transfer must give the same outcome as the first.
    if (habit === 'taps twice') expect(await transfer()).toEqual(await first);
    await MEANWHILE[habit as keyof typeof MEANWHILE]?.();
    const outcome = await first;
    if (fault.do === 'refuse') {
      expect(outcome).toMatchObject({ isTaken: false, reason: 'The month is closed' });
    }
    // The phone may have been handed to user 3, so the owner logs in again before the retry.
    await workFor('serimaju', '2');
    if (!outcome.isTaken) expect(await transfer()).toMatchObject({ isTaken: true });
    expect(await office.received(action)).toMatchObject([{ id: id(), object: isFinal }]);
    expect(await transfer()).toMatchObject({ isTaken: true });
    // One attempt may have arrived without its reply and one retry may follow. The last transfer
    // above must therefore be answered without sending the record a third time.
    expect((await office.received(action))[0]?.times).toBeLessThanOrEqual(2);
  });

  it('is sent to its own company if the user switches companies at that moment', async () => {
    const db = companyDB();
    store(db);
    // The first change to the outbox marks the moment of sending. Watching stops before the
    // switch, so the company changes only once.
    const stopWatching = db.onChange('outbox', () => {
      stopWatching();
      void workFor('KinabaluHW', '2');
    });
    await send(db, kind, id());
    expect(await office.received(action)).toMatchObject([{ id: id(), client: 'serimaju' }]);
  });

  it('leaves the device by itself if it must arrive and was entered offline', async () => {
    const db = companyDB();
    store(db);
    // Fails enough requests of any kind to cover repeated attempts; the call without arguments
    // further down ends the fault.
    await office.misbehave({ match: '*', do: 'dropBefore', times: 9 });
    expect(await sendUntilAnswered(db, kind, id())).toMatchObject({ isTaken: false });
    await office.misbehave();
    await sendAllWaiting();
    expect(await office.received(action)).toMatchObject([{ id: id(), object: isFinal, times: 1 }]);
  });

  it.each(Object.entries(LATER))('is cancelled later while %s', async (_, later) => {
    const db = companyDB();
    store(db);
    await office.misbehave({ match: action, do: 'dropBefore' });
    expect(await send(db, kind, id(), 'cancelled')).toMatchObject({ isLater: true });
    // Confirms that the cancellation was lost on the way, so its later arrival can only come from
    // sendAllWaiting.
    expect(await office.received(action)).toEqual([]);
    await later();
    await sendAllWaiting();
    expect(await office.received(action)).toMatchObject([{ id: id(), client: 'serimaju', times: 1 }]);
    // A second run must find nothing waiting, so the count stays at 1.
    await sendAllWaiting();
    expect((await office.received(action))[0]?.times).toBe(1);
  });
});

it('suggests no deletion on the server for a stock take that may have arrived', async () => {
  const db = companyDB();
  KINDS.stockTake.store(db);
  await office.misbehave({ match: KINDS.stockTake.action, do: 'dropAfter' });
  await send(db, 'stockTake', String(round));
  const standing = standings(db, 'stockTake', [String(round)]).get(String(round));
  // The lookahead rejects the text if "delete" follows anywhere on the same line. The server may
  // hold this stock take, since only the reply was lost.
  expect(standing?.text).toMatch(/^No reply: (?!.*delete)/);
});

it.each(['dropBefore', 'dropAfter'] as const)('a service request creates one job: %s', async (fault) => {
  const db = companyDB();
  // The note holds the id of this round, which makes it a mark for counting the jobs that came
  // from this request.
  const jobs = () => db.from('customer_sched_table').where({ sched_note: ID() }).count();
  // Fills the schedule table first, because the form borrows a cust_code from one of its rows.
  await v3api_getCustomerSched();
  const cust_code = db.from('customer_sched_table').first()?.cust_code ?? '';
  const form = { cust_code, created_by: '2', sched_datetime: '2026-03-05 09:30:00', sched_note: ID() };
  keepServiceRequest(db, ID(), 2, form);
  await office.misbehave({ match: 'POST checkin/sched', do: fault });
  expect(await send(db, 'serviceRequest', ID())).toMatchObject({ isTaken: false });
  // Another user, who can't see the job, logs in before it is sent again.
  await workFor('serimaju', '5');
  // After dropAfter the job already exists, so sending blindly here would leave two jobs in the
  // final count. The request has to stay unsent until user 2 is back.
  expect(await send(db, 'serviceRequest', ID())).toMatchObject({ isTaken: false });
  await workFor('serimaju', '2');
  expect(await send(db, 'serviceRequest', ID())).toMatchObject({ isTaken: true });
  // Fetches the schedule again, as jobs() counts only what is stored on the device.
  await v3api_getCustomerSched();
  expect(jobs()).toBe(1);
});

it('shows a refusal until the next attempt', async () => {
  const db = companyDB();
  KINDS.stockTransfer.store(db);
  await office.misbehave({ match: 'transferStockTransfer', do: 'refuse', message: 'No such warehouse' });
  const transfer = () => sendAndTell(db, { kind: 'stockTransfer', id: ID(), as: 'final' });
  const told = () => currentNotices().filter(({ text }) => text.includes('No such warehouse')).length;
  await transfer();
  expect(told()).toBe(1);
  // The refusal applies to the first attempt only; this one goes through, and the notice must be
  // gone afterwards.
  await transfer();
  expect(told()).toBe(0);
});
