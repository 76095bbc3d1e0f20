/*
 * Takes visits from choosing a customer to saving, replacing or discarding them, and checks what
 * is kept, what is dropped and what the office is told. Each test starts with emptied tables and
 * no visit for user 2; many then call `fillVisit` for a running visit with texts, a photo and
 * documents. Where a question is asked, the test starts the call without awaiting it, answers
 * through `tapInDialog` and only then awaits the result. Reports to the office go out in the
 * background, so their effect is polled.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { soldLine } from '@/documents/testCompany';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { EventBus } from '@/foundation/state/EventBus';
import { currentNotices, watchNotices } from '@/foundation/state/notices';
import { currentDialog } from '@/platform/dialogs';
import { tapInDialog } from '@/platform/testDialogs';
import { openTestOffice, workFor } from '@/server/testOffice';
import { followCodes } from '@/storage/access/formerCodes';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';

const office = await openTestOffice();
/**
 * Static imports are evaluated before the first statement of a module. These imports are dynamic
 * so that they come after `openTestOffice` has resolved.
 */
const { chooseVisit, newPhotos, noteStart, resetVisit, startVisit, startVisitFor } = await import(
  './changeVisit'
);
const { keepCustomer, readCustomer } = await import('./counting');
const { saveBag } = await import('./bagCustomer');
const { noteReset, sendReports } = await import('./jobReports');
const { askWhoseItIs } = await import('@/navigation/askWhoseItIs');
const { newDocument } = await import('@/documents/newDocument');
const { savedDocument } = await import('@/documents/savedDocument');
const { enteredVisit } = await import('./enteredVisit');
const { NOWHERE, readVisit, writeTexts } = await import('./visit');
const { linesFrom } = await import('./visitForm');
const { textsOf } = await import('@/visits/record/checkInRecord');
const { SaveCustomerForCheckin } = await import('./SaveCustomerForCheckin');
const { insertCheckIn, keepDraftVisit, updateCheckIn } = await import('@/visits/record/CheckIn');
const { sendWaiting } = await import('@/outbox/sendAll');
const { rateVisit } = await import('@/output/pdf/rateVisit');
const { v3api_getCustomerSched } = await import('@/server/rest/v3api_getStored');

vi.spyOn(console, 'warn').mockImplementation(() => {});
currentLanguage.setLang('en');
afterAll(office.close);

const HERE = { latitude: 3.1, longitude: 101.6, name: 'Jalan SS 2' };
const person = (cust_id: string, cust_code: string, cust_name: string) => ({
  ...{ cust_id, cust_code, cust_name },
  ...{ branch_id: '', branch_code: '', branch_name: '' },
});
const AH_SENG = person('2', '300-A002', 'Ah Seng');
const PAK_MAT = person('1', '300-A001', 'Pak Mat');

let db: CompanyStore;

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  db = companyDB();
  const used = ['check_in_table', 'order_table', 'order_cart_table', 'salesperson_upload_v2'] as const;
  const others = ['stock_take_cart', 'saved_stock_take', 'userlocation'] as const;
  for (const table of [...used, ...others]) db.from(table).delete();
  // User 3 gets a visit in the test about shared phones. The `resetVisit` below is called without
  // a user, so those preferences are cleared here.
  db.from('preference_user').where({ pref_salesperson: 3 }).delete();
  resetVisit(db);
});

/**
 * A photo that belongs to no saved visit yet. Saving the visit is expected to replace
 * `notavailable` with the visit's number.
 */
const photo = (upload_filename: string) => ({
  upload_filename,
  upload_image: 'data:',
  upload_type_name: 'Shelf',
  upload_salesperson_id: 2,
  upload_bind_id: 'notavailable',
  upload_bind_type: 'CI',
  taken_date: new Date(),
});

/** Fills in everything for a visit to Ah Seng, with one saved and one unsaved order. */
const fillVisit = (): string => {
  const today = new Date().toISOString();
  const job = { id: 3001, cust_code: AH_SENG.cust_code };
  chooseVisit(db, { customer: { ...AH_SENG, branch_id: '9', branch_code: 'B9', branch_name: 'SS 2' }, job });
  startVisit(db, HERE);
  // Spreads the visit that was just read, so the customer and job are passed along with the
  // appointment.
  chooseVisit(db, { ...readVisit(db), appointment: { id: 'AP1', appmnt_date: today } });
  const fields = [{ code: 'result', title: 'Result', type: 'select', value: 'Closed', selected: 2 }];
  writeTexts(db, { person: 'Ah Seng', remark: 'Closed early', phone: '012', optional: 'x', fields });
  db.upsert('salesperson_upload_v2', photo('1.png'));
  // The draft gives the visit its number before it is saved. The order and the invoice cart below
  // need that number to refer to the visit.
  const id = keepDraftVisit(db, HERE);
  const order = { random_id: '1', order_date: '', order_remark: '', order_status: 0, salesperson_id: 2 };
  // The order and the visit name each other: `checkin` holds the visit's number, and `documents`
  // holds the order's. The cart only has `check_in_id`.
  db.upsert('order_table', { ...order, order_id: 'SO-1', cust_code: '300-A002', checkin: [id] });
  db.upsert('check_in_table', { check_in_id: id, documents: ['SO-1'] });
  const draft = { draft_id: 'invoice:2', doc_type: 'invoice', salesperson_id: 2 };
  db.upsert('document_draft', { ...draft, check_in_id: id });
  return id;
};

/**
 * What `readVisit` returns when nothing is chosen or entered. Tests spread it and override the
 * customer or texts they expect.
 */
const NOTHING = {
  customer: person('', '', ''),
  job: undefined,
  appointment: undefined,
  startedAt: undefined,
  start: NOWHERE,
  texts: { ...linesFrom(() => ''), fields: [] },
};

// The draft visit and its photo are deleted, but the order and the cart must survive without a
// link to it. Choosing Pak Mat afterwards shows that no job, appointment or text of the former
// visit comes back.
it('a discarded visit leaves nothing for the next one, and its orders are transferred on their own', () => {
  const id = fillVisit();
  resetVisit(db);
  expect(readVisit(db)).toEqual(NOTHING);
  chooseVisit(db, { customer: PAK_MAT });
  expect(readVisit(db)).toEqual({ ...NOTHING, customer: PAK_MAT });
  expect(db.get('check_in_table', id)).toBeUndefined();
  expect(db.get('order_table', 'SO-1')?.checkin).toEqual([]);
  expect(db.get('document_draft', 'invoice:2')?.check_in_id).toBeNull();
  expect(db.from('salesperson_upload_v2').count()).toBe(0);
});

it('a saved visit includes everything entered for it and leaves nothing for the next one', async () => {
  const id = fillVisit();
  const { startedAt } = readVisit(db);
  rateVisit(db, id, 4);
  // The visit started at `HERE` and is checked out at `NOWHERE`, so latitude 3.1 and checkout
  // latitude 0 show that the two places aren't mixed up. The number must be that of the draft,
  // because the order already refers to it.
  expect(await insertCheckIn(db, NOWHERE)).toBe(id);
  expect(readVisit(db)).toEqual(NOTHING);
  expect(db.get('check_in_table', id)).toMatchObject({
    cust_id: 2,
    branch_code: 'B9',
    check_in_date: startedAt,
    person_meet: 'Ah Seng',
    latitude: 3.1,
    check_in_location: 'Jalan SS 2',
    checkout_latitude: 0,
    schedule: expect.stringContaining('3001'),
    status: 1,
    documents: ['SO-1'],
    service_rating: '{"name":"Wow","rating":"4"}',
  });
  expect(db.from('salesperson_upload_v2').pick('upload_bind_id')).toEqual([{ upload_bind_id: id }]);

  chooseVisit(db, { customer: PAK_MAT });
  startVisit(db, HERE);
  // The next visit must not reuse the number, or it would overwrite the saved one.
  expect(await insertCheckIn(db, HERE)).not.toBe(id);
});

it('reads every form line back from the current and from the saved visit', async () => {
  // The texts are in upper case because saving can change the case: the next but one test enters
  // `later` and finds `LATER`. Lower-case texts might not read back equal.
  const texts = { ...linesFrom(({ title }) => title.toUpperCase()), fields: [] };
  writeTexts(db, texts);
  expect(readVisit(db).texts).toEqual(texts);
  const id = await insertCheckIn(db, HERE);
  const saved = db.get('check_in_table', id ?? '');
  expect(saved && textsOf(saved)).toEqual(texts);
});

it("a visit continues if it can't be stored", async () => {
  fillVisit();
  const before = readVisit(db);
  // Lets each `upsert` fail as on a full device. `insertCheckIn` must then return undefined
  // instead of throwing, and the visit must still be there to be saved again.
  const failing = vi.spyOn(db, 'upsert').mockImplementation(() => {
    throw new Error('disk full');
  });
  expect(await insertCheckIn(db, HERE)).toBeUndefined();
  failing.mockRestore();
  expect(readVisit(db)).toEqual(before);
});

it('editing a saved visit leaves the current one alone, and its job follows the selection', async () => {
  const id = fillVisit();
  await insertCheckIn(db, HERE);
  // Starts a second visit while the first is already saved, so that an edit that writes into the
  // running visit would be noticed.
  fillVisit();
  const running = readVisit(db);
  const texts = { ...NOTHING.texts, person: 'Salmah', optional: 'later' };
  const edit = (job?: object) => updateCheckIn(db, id, { customer: AH_SENG, job: job as never }, texts);

  // Without a job in the selection, the same customer keeps the stored job 3001. Below, an
  // explicit job 41 replaces it, and a change to Pak Mat without a job clears it.
  expect(await edit()).toBe(true);
  expect(db.get('check_in_table', id)).toMatchObject({
    person_meet: 'Salmah',
    remark3: 'LATER',
    schedule: expect.stringContaining('3001'),
  });
  await edit({ id: 41 });
  expect(db.get('check_in_table', id)?.schedule).toBe('{"id":41}');
  await updateCheckIn(db, id, { customer: PAK_MAT }, texts);
  expect(db.get('check_in_table', id)?.schedule).toBe('');
  expect(readVisit(db)).toEqual(running);
});

// User 3 is passed explicitly while user 2 stays active. Starting, writing and discarding the
// visit of user 3 must leave that of user 2 as it was.
it('users of the same phone have separate visits', () => {
  fillVisit();
  const mine = readVisit(db);
  startVisitFor(db, { customer: PAK_MAT }, HERE, 3);
  writeTexts(db, { remark: 'Mine' }, 3);
  resetVisit(db, 3);
  expect(readVisit(db)).toEqual(mine);
});

/**
 * Loads the jobs from the office before it reads the table, so the ids show what the office knows
 * and not just what the phone has noted.
 */
const running = async (): Promise<unknown[]> => {
  await v3api_getCustomerSched(0);
  const jobs = db.from('customer_sched_table').where({ in_progress: 1 }).pick('id');
  return jobs.map(({ id }) => id);
};

/** Two jobs that can be started. */
const openJobs = async () => {
  // Fills the job table; without this load, the query below could find no jobs.
  await running();
  const [first, second] = db.from('customer_sched_table').where({ sched_status: 0, salesperson_id: 2 }).all();
  if (!first || !second) throw new Error('The demo company has too few jobs');
  // Gives Ah Seng the customer code of the job, so the customer and the job of the choice belong
  // together.
  const at = (job: typeof first) => ({
    customer: { ...AH_SENG, cust_code: job.cust_code ?? '' },
    job: { ...job },
  });
  return { first, second, at };
};

it('releases a job when its visit was discarded offline', async () => {
  const { first, at } = await openJobs();
  const told = vi.fn();
  EventBus.addEventListener('showbottommessage', told);
  startVisitFor(db, at(first), HERE);
  // Waits until the office has the start report. If the connection failed earlier, the job might
  // never be marked there, and the final check would prove nothing.
  await expect.poll(running).toEqual([first.id]);
  await office.misbehave({ match: '*', do: 'dropBefore', times: 99 });
  // The release can't be delivered now, so it has to wait and the user is told. Once the office
  // answers again, `sendWaiting` delivers it and no job is left in progress.
  resetVisit(db);
  await expect.poll(() => told).toHaveBeenCalledWith(expect.stringContaining('Schedule Info'));
  await office.misbehave();
  await sendWaiting(db);
  expect(await running()).toEqual([]);
});

it.each([
  ['a job', 3001, 1],
  ['no job', undefined, 0],
])('says that the report on a visit waits only if it has a job: %s', async (_case, job, times) => {
  const told = vi.fn();
  EventBus.addEventListener('showbottommessage', told);
  await office.misbehave({ match: '*', do: 'dropBefore', times: 99 });
  // Both cases fail to reach the office. Only the report with an id leads to a message, because
  // without a job there is nothing the user would miss.
  await sendReports(db, [noteReset(db, 2, job)]);
  expect(told).toHaveBeenCalledTimes(times);
});

it('reports to the office which jobs are in progress', async () => {
  const { first, second, at } = await openJobs();
  startVisitFor(db, at(first), HERE);
  await expect.poll(running).toEqual([first.id]);
  // Replaces the first visit, whose job is released.
  startVisitFor(db, at(second), HERE);
  await expect.poll(running).toEqual([second.id]);
  await insertCheckIn(db, HERE);
  await expect.poll(running).toEqual([]);
});

/**
 * Puts one line into the bag of user 2: 12 of TEA in a single entry.
 */
const countTea = () => {
  const shelf = { own_key: 'TEA', random_id: 'TEAPCS', shelf_location: '', current_quantity: 12 };
  db.upsert('stock_take_cart', { product_code: 'TEA', salesperson_id: 2, uom_list: [shelf] });
};

// `counted` lists the customer of the bag first and then those of the saved stock takes. Only a
// correction moves both to Pak Mat; starting over empties the visit, but the counts stay with Ah
// Seng.
it.each([
  [
    'Correct the customer',
    { cust_code: PAK_MAT.cust_code, person: 'Ah Seng', photos: 1, counted: ['Pak Mat', 'Pak Mat'] },
  ],
  ['Start over', { cust_code: PAK_MAT.cust_code, person: '', photos: 0, counted: ['Ah Seng', 'Ah Seng'] }],
  ['CANCEL', { cust_code: AH_SENG.cust_code, person: 'Ah Seng', photos: 1, counted: ['Ah Seng', 'Ah Seng'] }],
])('asks what to do when another customer is selected during a visit: %s', async (pressed, expected) => {
  fillVisit();
  countTea();
  // Saves the first count as a stock take. The second `countTea` then fills the bag again, so the
  // test has one count of each kind.
  saveBag(db, 2, AH_SENG);
  countTea();
  keepCustomer(db, { owner: 2 }, AH_SENG);
  const pick = async () => {
    if (await askWhoseItIs(enteredVisit(db), PAK_MAT)) chooseVisit(db, { customer: PAK_MAT });
  };
  const picking = pick();
  await tapInDialog(pressed);
  await picking;
  // Only a correction leaves the order behind with Ah Seng, so only then does a further dialog
  // name it.
  if (pressed === 'Correct the customer') expect(await tapInDialog(0)).toMatch(/Ah Seng.*\nSO-1$/);
  const { customer, texts } = readVisit(db);
  const photos = db.from('salesperson_upload_v2').where({ upload_bind_type: 'CI' }).count();
  const drafts = db.from('saved_stock_take').all();
  const counted = [
    readCustomer(db, { owner: 2 }).cust_name,
    ...drafts.map((draft) => draft.cust_company_name),
  ];
  const { cust_code } = customer;
  expect({ cust_code, person: texts.person, photos, counted }).toEqual(expected);
});

it('names the documents that stay with the former branch when a visit gets another one', async () => {
  fillVisit();
  const line = { ...soldLine('TEA', 1, 5), sub_total: 5, cart_id: 2, random_id: 2 };
  // A cart is listed only if it has lines and belongs to the visit's customer, so it gets both
  // here.
  db.upsert('order_cart_table', { ...line, doc_type: 'invoice', salesperson_id: 2 });
  newDocument(db, 'invoice').keepCustomer(AH_SENG);
  // The code stays the same, but the branch changes from 9 to none. The message therefore names
  // the branch SS 2 instead of the customer, then lists the saved order and after it the number of
  // the cart.
  chooseVisit(db, { customer: AH_SENG });
  expect(await tapInDialog(0)).toMatch(/SS 2.*\nSO-1\n.+$/);
});

// Each row gives the customers chosen in turn, the final customer of order SO-1, and the documents
// the saved visit should have. The order counts as part of the visit only if both end up with the
// same customer.
it.each([
  ['corrected', [PAK_MAT], AH_SENG, []],
  ['corrected together with its order', [PAK_MAT], PAK_MAT, ['SO-1']],
  ['corrected back', [PAK_MAT, AH_SENG], AH_SENG, ['SO-1']],
])(
  'a visit keeps its number and the order of its customer: %s',
  async (_case, customers, buyer, documents) => {
    const id = fillVisit();
    for (const customer of customers) chooseVisit(db, { customer });
    expect(await tapInDialog(0)).toMatch(/Ah Seng.*\nSO-1$/);
    // Going back to Ah Seng must not open a second dialog, because no document of the visit
    // belongs to Pak Mat.
    expect(currentDialog()).toBeUndefined();
    const isBack = customers.at(-1) === AH_SENG;
    // Otherwise it can be transferred or deleted at once.
    expect(db.get('order_table', 'SO-1')?.checkin).toEqual(isBack ? [id] : []);
    // Moves the order to Pak Mat as well. It then matches the corrected visit and is linked again
    // on saving.
    if (buyer !== AH_SENG) savedDocument(db, 'SO-1')?.keepCustomer(buyer);
    expect(await insertCheckIn(db, HERE)).toBe(id);
    const cust_code = customers.at(-1)?.cust_code;
    expect(db.from('check_in_table').all()).toMatchObject([{ check_in_id: id, cust_code, documents }]);
    expect(db.get('order_table', 'SO-1')?.checkin).toEqual(documents.map(() => id));
  },
);

const visited = (customer: typeof AH_SENG) => ({ ...customer, cust_company_name: customer.cust_name });

// The customer is the same and no other job is offered, so nothing is asked: the visit keeps its
// start time and job and gains the appointment.
it('keeps the job of a visit that is continued by an appointment', async () => {
  fillVisit();
  const { startedAt, job } = readVisit(db);
  const appointment = { id: 'AP1', appmnt_time: '09:00' };
  expect(await SaveCustomerForCheckin(visited(AH_SENG), { appointment })).toBe(true);
  expect(readVisit(db)).toMatchObject({ startedAt, job, appointment });
});

it("keeps its job and appointment when the back office changes the customer's code", () => {
  const store = (cust_code: string) =>
    db.upsert('customer_table', { cust_id: 900, cust_code, customer_status: 1, updated_at: new Date() });
  store('OLD-1');
  const customer = person('900', 'OLD-1', 'Mei');
  const appointment = { id: 'AP1', appmnt_date: new Date().toISOString() };
  startVisitFor(db, { customer, job: { id: 3001 }, appointment }, HERE);
  // `followCodes` is called while the customer still has OLD-1, and the function it returns is
  // called once NEW-1 is stored under the same `cust_id`. The job and the appointment must take
  // the new code too, not just the customer.
  const applyCodes = followCodes(db);
  store('NEW-1');
  applyCodes();
  const cust_code = 'NEW-1';
  expect(readVisit(db)).toMatchObject({
    customer: { cust_code },
    job: { id: 3001, cust_code },
    appointment: { id: 'AP1', cust_code },
  });
});

// The running visit has job 3001 and the new check-in brings job 41. Declining still opens the
// visit with 3001, while cancelling doesn't open it. The remark survives each answer.
it.each([
  ['CANCEL', { opens: false, job: 3001 }],
  ['No, check out first', { opens: true, job: 3001 }],
  ['Yes, to the new one', { opens: true, job: 41 }],
])('asks whether a visit belongs to the second job at the same customer: %s', async (pressed, expected) => {
  fillVisit();
  const checkingIn = SaveCustomerForCheckin(visited(AH_SENG), { schedule: { id: 41 } });
  await tapInDialog(pressed);
  const opens = await checkingIn;
  const { job, texts } = readVisit(db);
  expect({ opens, job: job?.id, remark: texts.remark }).toEqual({ ...expected, remark: 'Closed early' });
});

// The warning must name Ah Seng, whose visit is lost, and not the new customer. After the answer,
// neither texts nor photos may be left for Pak Mat.
it('says what is deleted when a visit replaces another one', async () => {
  fillVisit();
  const checkingIn = SaveCustomerForCheckin(visited(PAK_MAT));
  expect(await tapInDialog('Yes')).toMatch(/replace it\?\n\n.*Ah Seng is deleted with its texts and photos/);
  expect(await checkingIn).toBe(true);
  expect(readVisit(db)).toMatchObject({ customer: PAK_MAT, texts: NOTHING.texts });
  expect(newPhotos(db, 2).count()).toBe(0);
});

it.each([
  ['Correct the customer', 'Shop is closed'],
  ['Start over', ''],
])('asks whose the form is that was filled in before the check-in: %s', async (pressed, remark) => {
  // The visit isn't started here; the remark alone makes `enteredVisit` return something to ask
  // about. Both answers lead to a check-in at Pak Mat with job 41 and differ only in whether the
  // remark is kept.
  chooseVisit(db, { customer: AH_SENG });
  writeTexts(db, { remark: 'Shop is closed' });
  const checkingIn = SaveCustomerForCheckin(visited(PAK_MAT), { schedule: { id: 41 } });
  await tapInDialog(pressed);
  expect(await checkingIn).toBe(true);
  expect(readVisit(db)).toMatchObject({ customer: PAK_MAT, job: { id: 41 }, texts: { remark } });
});

it('saves counts for the customer they were made for', async () => {
  const told: (string | undefined)[] = [];
  const stop = watchNotices(() => told.push(currentNotices().at(-1)?.text));
  const job = (customer: typeof AH_SENG) => ({ customer, job: { id: 1 } });
  startVisitFor(db, job(PAK_MAT), HERE);
  countTea();
  // Starting the visit to Ah Seng must empty the bag and keep the 12 counted before as a saved
  // stock take of Pak Mat.
  startVisitFor(db, job(AH_SENG), HERE);
  expect(db.from('stock_take_cart').count()).toBe(0);
  expect(db.from('saved_stock_take').all()).toMatchObject([
    { cust_code: PAK_MAT.cust_code, st_items: [{ uom_list: [{ current_quantity: 12 }] }] },
  ]);
  // The notice may appear after the call has returned, so it is awaited for up to ten seconds.
  await vi.waitFor(() => expect(told.join()).toContain('Pak Mat'), 10_000);
  stop();
});

it("an ordinary visit doesn't use an appointment of another day", () => {
  const dayAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
  for (const [days, isKept] of [
    [0, true],
    [3, false],
  ] as const) {
    const appointment = { id: 'AP1', appmnt_date: dayAgo(days) };
    // Stores the appointment with a visit that is then discarded. The next visit is chosen without
    // one, so an appointment found there was picked up again: today's is, that of three days ago
    // isn't.
    startVisitFor(db, { customer: AH_SENG, appointment }, HERE);
    resetVisit(db);
    chooseVisit(db, { customer: AH_SENG });
    startVisit(db, HERE);
    expect(readVisit(db).appointment !== undefined).toBe(isKept);
  }
});

it.each([
  ['before IN', { days: 0, isIn: false, appointment: 'AP1' }],
  ['after IN at the wrong customer', { days: 0, isIn: true, appointment: 'AP1' }],
  ['after IN, without an appointment of another day', { days: 3, isIn: true, appointment: undefined }],
])(
  'a visit has its purposes again if its customer is corrected back: %s',
  (_when, { days, isIn, ...kept }) => {
    const purposes = () => {
      const { job, appointment } = readVisit(db);
      return { job: job?.id, appointment: appointment?.id };
    };
    const appmnt_date = new Date(Date.now() - days * 86_400_000).toISOString();
    chooseVisit(db, { customer: AH_SENG, job: { id: 3001 }, appointment: { id: 'AP1', appmnt_date } });
    chooseVisit(db, { customer: PAK_MAT });
    if (isIn) startVisit(db, HERE);
    // `toEqual` ignores undefined members, so `{}` means that the visit to Pak Mat has neither job
    // nor appointment.
    expect(purposes()).toEqual({});
    // Selects Ah Seng twice, because choosing the same customer again must not drop what the first
    // correction restored.
    for (const _tap of ['back', 'again']) {
      chooseVisit(db, { customer: AH_SENG });
      expect(purposes()).toEqual({ job: 3001, ...kept });
    }
    // Another branch of the same customer loses the job but keeps the appointment, if there was
    // one.
    chooseVisit(db, { customer: { ...AH_SENG, branch_id: '9', branch_code: 'B9' } });
    expect(purposes()).toEqual(kept);
  },
);

it('a visit starts at the current position, not at an outdated one', async () => {
  const was = (minutes: number) =>
    db.upsert('userlocation', {
      location: 'last',
      latitude: 5,
      longitude: 100,
      salesperson_id: 2,
      updated_at: new Date(Date.now() - minutes * 60_000),
    });
  // A position that is a week old is too old, so the start stays `NOWHERE`. The one from a minute
  // ago, further down, is used.
  was(7 * 24 * 60);
  expect(await SaveCustomerForCheckin(visited(AH_SENG))).toBe(true);
  expect(readVisit(db).start).toEqual(NOWHERE);
  // The first position fills the empty start, and the second adds the name for the same
  // coordinates. The third lies elsewhere and must not move a start that is already known.
  noteStart(db, { ...HERE, name: '' });
  noteStart(db, HERE);
  noteStart(db, { latitude: 4, longitude: 102, name: 'On the way home' });
  expect(readVisit(db).start).toEqual(HERE);

  resetVisit(db);
  was(1);
  await SaveCustomerForCheckin(visited(AH_SENG));
  expect(readVisit(db).start).toMatchObject({ latitude: 5, longitude: 100 });
});

it("a visit starts at the phone's local time", () => {
  // Fakes only `Date`, so real timers keep running. The start is expected without the seconds:
  // 23:59:40 becomes 23:59. Just before midnight, a mix-up with UTC would also show as a wrong
  // hour or day in other time zones.
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 23, 59, 40), toFake: ['Date'] });
  try {
    chooseVisit(db, { customer: AH_SENG });
    startVisit(db, HERE);
    expect(readVisit(db).startedAt).toEqual(new Date(2026, 2, 5, 23, 59));
  } finally {
    // Runs even if the check fails, so that later code doesn't get the frozen time.
    vi.useRealTimers();
  }
});
