/*
 * Runs service requests and job changes against a test office whose replies can be lost or
 * replaced. The tests check that repeating a request after a failure creates neither a duplicate
 * nor a leftover in the outbox, and that saving a job keeps its time and what the office changed
 * meanwhile. They share one office and one company database, which are reset before each test.
 * `request` sends a form, and `jobs` fetches the office's jobs before reading them locally.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { openTestOffice, workFor } from '@/server/testOffice';
import { followCodes } from '@/storage/access/formerCodes';
import { companyDB } from '@/storage/files/companyDB';

const office = await openTestOffice();
/**
 * Imported dynamically so that these modules load after the office is open. Static imports would
 * be evaluated before it.
 */
const { EMPTY_FORM, jobForm, jobTime } = await import('./requestForm');
const { tapInDialog } = await import('@/platform/testDialogs');
const { countUnsent } = await import('@/outbox/unsent');
const { putJob } = await import('@/fieldwork/putJob');
const { sendRequest } = await import('./sendRequest');
const { editedForm, saveJob } = await import('./changeJob');
const { v3api_getCustomerSched } = await import('@/server/rest/v3api_getStored');

vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

const ME = 2;
const CUSTOMER = { cust_code: '300-A002', cust_company_name: 'Ah Seng' };
/**
 * Months count from 0, so this is 5 March 2026, 09:30 local time.
 */
const AT = new Date(2026, 2, 5, 9, 30);

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', String(ME));
  flags.app_technicians = {};
  // Rows left in the outbox would be taken for an earlier lost request by the next test.
  for (const table of ['customer_table', 'customer_sched_table', 'outbox'] as const) {
    companyDB().from(table).delete();
  }
});

/**
 * Sent as a salesperson, so the selected person 1 becomes the one who assigns the job and nobody
 * is assigned yet.
 */
const request = (newNote: string, cust = CUSTOMER) => {
  const form = { ...EMPTY_FORM, custChosen: cust, techChosen: 1, scheduleDate: AT, newNote };
  return sendRequest(companyDB(), jobForm(form, { me: ME, isSalesperson: true }), 'Ah Seng');
};

/**
 * Rows are not filtered by `active_status`, so a deleted job that is still stored is returned too.
 */
const jobs = async () => {
  await v3api_getCustomerSched();
  return companyDB().from('customer_sched_table').where({ created_by: ME }).all();
};

// Whether or not the phone has fetched the jobs in between, the repeated request must find the one
// that the office already took.
it.each([
  ['refresh', async () => void (await jobs())],
  ['nothing', async () => {}],
])('creates one job after a lost reply: %s', async (_case, between) => {
  await office.misbehave({ match: 'POST checkin/sched', do: 'dropAfter' });
  expect(await request('Cold')).toBe('failed');
  await between();
  expect(await request('Cold')).toBe('sent');
  expect(await jobs()).toHaveLength(1);
  // The earlier request is settled by now, so the same input means a new job and no longer a
  // repetition.
  expect(await request('Cold')).toBe('sent');
  expect(await jobs()).toHaveLength(2);
});

it.each([
  ['the same', 0, 'known', 1],
  ['another', 1, 'sent', 2],
] as const)('after a lost reply, a changed request can be %s job', async (_case, button, result, count) => {
  await office.misbehave({ match: 'POST checkin/sched', do: 'dropAfter' });
  await request('Cold');
  // Not awaited yet: the request stays pending until the dialog is answered, so awaiting it here
  // would block the test.
  const second = request('Cold and wet');
  await tapInDialog(button);
  expect(await second).toBe(result);
  expect(await jobs()).toHaveLength(count);
});

// With "dropBefore" the office has no job when the code changes, with "dropAfter" it has one under
// the old code. Both must end with a single job under the new code.
it.each(['dropBefore', 'dropAfter'] as const)(
  "creates one job under the customer's present code if that changes meanwhile: %s",
  async (fault) => {
    const db = companyDB();
    const store = (cust_code: string) =>
      db.upsert('customer_table', { cust_id: 2, cust_code, customer_status: 1, updated_at: new Date() });
    store(CUSTOMER.cust_code);
    await office.misbehave({ match: 'POST checkin/sched', do: fault });
    await request('Cold');
    // Called before the code changes, while the function it returns is called after. The upsert
    // keeps `cust_id` 2, so it renames the customer instead of adding one.
    const applyCodes = followCodes(db);
    store('NEW-2');
    applyCodes();
    await office.change('serimaju', 'customers', CUSTOMER.cust_code, { cust_code: 'NEW-2' });
    // With "dropBefore" there are no jobs and the loop does nothing.
    for (const job of await jobs())
      await office.change('serimaju', 'schedules', job.unique_key ?? '', { cust_code: 'NEW-2' });
    // The form still carries the old code 300-A002, yet the job must arrive under NEW-2.
    expect(await request('Cold')).toBe('sent');
    expect(await jobs()).toMatchObject([{ cust_code: 'NEW-2' }]);
  },
);

it('sends a request that never arrived once, with its changes', async () => {
  await office.misbehave({ match: 'POST checkin/sched', do: 'dropBefore' });
  await request('Cold');
  // No dialog is answered here, because the office has no job with which the changed request could
  // be confused.
  expect(await request('Cold and wet')).toBe('sent');
  expect((await jobs()).map(({ sched_note }) => sched_note)).toEqual(['Cold and wet']);
});

it.each([
  ['another note', CUSTOMER],
  ['another customer', { cust_code: '300-B002', cust_company_name: 'Bunga Raya' }],
])('leaves nothing unsent after a request without a connection was repeated with %s', async (_case, cust) => {
  // Makes the phone look offline for the first attempt. The stub is removed before the second,
  // which has to get through.
  vi.stubGlobal('navigator', { onLine: false });
  expect(await request('Cold')).toBe('failed');
  vi.unstubAllGlobals();
  expect(countUnsent(companyDB()).serviceRequest).toBe(1);
  // The new request takes the place of the unsent one, even for another customer, so one job
  // results and not two.
  expect(await request('Cold and wet', cust)).toBe('sent');
  expect(countUnsent(companyDB()).serviceRequest).toBe(0);
  expect(await jobs()).toHaveLength(1);
});

it('keeps the local time of a job however often it is saved', async () => {
  await request('Cold');
  const [job] = await jobs();
  if (!job) throw new Error('The job is missing');
  expect([job.sched_datetime, job.sched_date]).toEqual(['2026-03-05 09:30:00', AT]);
  // The empty note must keep "Cold", and the missing date must keep the time.
  const edit = { techChosen: 6, newNote: '', siteAddress: 'Dock', sitePic: '', siteContact: '' };
  await saveJob(job, edit, ME);
  // Saved a second time with null as the date, since a time zone error would shift the time again
  // with each save.
  await saveJob(job, { ...edit, scheduleDate: null }, ME);
  // `tech_assignee` moves from 1 to the user, because whoever edits a job becomes responsible for
  // it.
  const kept = { tech_assignee: ME, tech_assigned: 6, sched_note: 'Cold', site_location: 'Dock' };
  expect(await jobs()).toMatchObject([{ ...kept, sched_datetime: '2026-03-05 09:30:00', sched_date: AT }]);
  const moved = editedForm(job, { ...edit, scheduleDate: new Date(2026, 2, 6, 7, 5) }, ME);
  expect(moved).toMatchObject({ sched_datetime: '2026-03-06 07:05:00', site_location_desc: '{}' });
  expect(jobTime(undefined)).toBe('');
});

it('keeps what the office changed while the user edited another field', async () => {
  await request('Cold');
  const [job] = await jobs();
  if (!job) throw new Error('The job is missing');
  // Changed at the office after `job` was read, so the phone's copy is out of date from here on.
  const changed = { tech_assigned: 6, site_in_charge: 'Noraini', site_location_desc: '{"name":"Dock"}' };
  await putJob('office', { id: job.id, ...changed });
  // The first save cannot load the job and must fail instead of sending the old copy. The second
  // loads it and changes nothing but the note.
  await office.misbehave({ match: 'GET checkin/schedcust', do: 'dropBefore' });
  expect(await saveJob(job, { newNote: 'Wet' }, ME)).toBe('failed');
  expect(await saveJob(job, { newNote: 'Wet' }, ME)).toBe('saved');
  expect(await jobs()).toMatchObject([{ ...changed, sched_note: 'Wet' }]);
  // The office's job is now deleted, so the next save returns "gone" and the note stays "Wet".
  await putJob('office', { id: job.id, active_status: 0 });
  expect(await saveJob(job, { newNote: 'Dry' }, ME)).toBe('gone');
  expect(await jobs()).toMatchObject([{ sched_note: 'Wet' }]);
});

// An office without jobs may answer with null, an empty list or an empty text. Each must count as
// "the request never arrived", so that it is sent again.
it.each([null, [], ''])('repeats a lost request when the office has no jobs: %j', async (extraData) => {
  await office.misbehave({ match: 'POST checkin/sched', do: 'dropBefore' });
  await request('Cold');
  await office.misbehave({
    match: 'GET checkin/schedcust',
    do: 'answer',
    reply: { result: 1, extraData },
  });
  expect(await request('Cold and wet')).toBe('sent');
});

// Just a leader selected by someone other than a salesperson is assigned directly, with the user
// as `tech_assignee`. In the other two cases person 6 still has to assign the job.
it.each([
  ['a salesperson, to a leader', true, true, { tech_assignee: 6, tech_assigned: 0 }],
  ['a leader, to another', false, true, { tech_assignee: ME, tech_assigned: 6 }],
  ['a leader, to a technician', false, false, { tech_assignee: 6, tech_assigned: 0 }],
])('assigns a job from %s', (_case, isSalesperson, isLeader, people) => {
  const form = jobForm({ ...EMPTY_FORM, techChosen: 6, isLeader }, { me: ME, isSalesperson });
  expect(form).toMatchObject({ ...people, image_list: '[]', site_location_desc: '{}', sched_datetime: '' });
});
