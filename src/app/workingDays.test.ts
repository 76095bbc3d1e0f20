/*
 * Plays users, phone and back office against each other and compares two lists of texts: what the
 * office received and what the test itself noted down. A day draws named steps from a table; each
 * step acts on the app and updates the notes about entered, deleted and refused records. The app
 * is closed and reopened in between on the same simulated phone. Two further tests interrupt the
 * sending at a chosen step and fill the device before a transfer. They share one simulated office,
 * so each run resets it first.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { NOT_TAKEN, openTestOffice } from '@/server/testOffice';
import type { CompanyStore } from '@/storage/schema/tables';
import type { Received } from '../../backoffice/office';
import { type Device, live, newDevice, randomFrom } from './testLives';
import {
  type App,
  CUSTOMER,
  HERE,
  JOB,
  KINDS,
  type Kind,
  openApp,
  ownOrder,
  type Parts,
  payment,
  placeWhatIsLeft,
  RECORDS,
  recordsIn,
  sale,
  serviceRequest,
  textsOf,
  VISITED,
} from './testRecords';

/**
 * Simulates random days: several users share a phone, while the back office fails in every possible way, the
 * app closes, the device is full and its clock is changed. In the evening everything is sent. The back office
 * must then have each record that wasn't cancelled exactly once, and have been told of each removed line.
 */

const office = await openTestOffice();
afterAll(office.close);
// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
// Only Date is faked, so setTimeout still waits in real time and a break gives running transfers a
// chance to go on. The faked clock moves along with the real one.
vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true });

/** More runs find rarer faults: `RUNS=1000 npx vitest run workingDays`. */
const RUNS = Number(process.env.RUNS ?? 100);
/** Printed when a test fails: `SEED=123 RUNS=1` repeats that day. */
const SEED = Number(process.env.SEED ?? Date.now() % 1e6);

/**
 * Kept as a constant because finish recognises this person by identity (person === SHOP). A copy
 * in PEOPLE would skip placing what is left.
 */
const SHOP = { company: 'serimaju', id: 902, customer: '300-L001', kinds: [ownOrder] };
/**
 * User 2 exists in two companies, so a record id alone doesn't identify a record. That is why the
 * notes below put the company in front of it.
 */
const PEOPLE: readonly (Omit<typeof SHOP, 'kinds'> & { readonly kinds: readonly Kind[] })[] = [
  { company: 'serimaju', id: 2, customer: '', kinds: [...KINDS, serviceRequest] },
  { company: 'serimaju', id: 5, customer: '', kinds: KINDS },
  { company: 'KinabaluHW', id: 2, customer: '', kinds: KINDS },
  SHOP,
];

type Person = (typeof PEOPLE)[number];

/** An entered record. Without parts, it was cancelled. */
interface Entered {
  readonly by: Person;
  readonly is: Kind;
  readonly id: string;
  /**
   * Replaced, not modified: a change writes new texts, a deletion leaves {}, and a companion sent
   * on its own is taken out. Copies made earlier therefore keep the old texts.
   */
  parts: Parts;
}

const OTHER = { ...CUSTOMER, cust_id: '100', cust_code: '300-Z001', cust_name: 'Zain' };

/**
 * Months count from 0, so this is 31 December 2026, 23:55. Each start of the app adds a minute, so
 * the fifth start falls into the new year unless a step has set the clock.
 */
const NEW_YEARS_EVE = new Date(2026, 11, 31, 23, 55);
const DAY = 24 * 60 * 60 * 1000;
/**
 * A delay is added for the random days only. The test with interrupted sending draws from
 * NOT_TAKEN alone.
 */
const FAULTS = [...NOT_TAKEN, { do: 'delay', ms: 30 } as const];

/**
 * The store is asked for only after workFor has finished. Callers should go on with the returned
 * store, as the one they held before may be another company's.
 */
const handTo = async (app: App, { company, id, customer }: Person): Promise<CompanyStore> => {
  await app.workFor(company, String(id), customer);
  return app.companyDB();
};

/** A phone on which all users have logged in before. */
const preparePhone = async (): Promise<Device> => {
  const phone = newDevice();
  await live(phone, async () => {
    const app = await openApp();
    for (const person of PEOPLE) {
      const db = await handTo(app, person);
      // With the prefix IV, a payment has the number of its invoice.
      const inv_prefix = person.company === 'serimaju' ? 'INV-1' : 'IV-1';
      const counters = { inv_prefix, cn_prefix: 'CN-1', do_prefix: 'DO-1', or_prefix: 'OR-1' };
      const device = { so_prefix: 'SO-1', doc_suffix: `P${person.id}`, server_device_id: '7' };
      db.upsert('doc_id', { loginId: person.id, ...counters, ...device });
      // The shop brings its own customer code; the others have '' and fall back to the code of
      // CUSTOMER. Everyone also gets OTHER, so that the steps can switch between two customers.
      const cust_code = person.customer || CUSTOMER.cust_code;
      db.upsert('customer_table', [
        { cust_id: person.id, cust_code, cust_company_name: CUSTOMER.cust_name },
        { cust_id: 100, cust_code: OTHER.cust_code, cust_company_name: OTHER.cust_name },
      ]);
    }
  });
  return phone;
};

/**
 * Plays 25 steps from one seed, lets finish send the rest, and returns what the office has beside
 * what it should have. The choices come from one seeded generator, so adding, removing or moving a
 * call of random() changes the day that a seed stands for.
 */
const workDay = async (morning: Device, seed: number) => {
  const random = randomFrom(seed);
  // With four items, 0.6 gives floor(2.4) = 2, the third one. An empty list gives undefined
  // despite the cast, so callers whose list can be empty must check the result.
  const pick = <Item>(list: readonly Item[]): Item => list[Math.floor(random() * list.length)] as Item;
  // Each day gets its own copy, so setting isFull here doesn't alter the phone that the next day
  // starts with.
  const phone = { ...morning };
  const entered: Entered[] = [];
  // The clock can be put back to these moments, so that records are entered at nearly the same
  // time as earlier ones.
  const enteredAt: number[] = [];
  // Copies taken before the parts are emptied. The check for lost payments still needs to know
  // whether the document had one.
  const deleted: Entered[] = [];
  /** Parts that were sent without their document, so changes to that no longer affect them. */
  const apart: string[] = [];
  /** Records deleted on the device that the back office refused to cancel. The user was told. */
  const keptThere = new Set<string>();
  /** Payments can have the number of their document. */
  const keptPayments = new Set<string>();
  /** Documents kept there whose payment the back office refused. The user was told. */
  const refusedPayments = new Set<string>();
  /** Whether a visit for the job was saved. Deleted visits end it, too. */
  let wasVisited = false;
  // Shared by all steps, and kept when the app is closed: the next start hands the phone to the
  // same person again. The loop in finish assigns it, too.
  let person = pick(PEOPLE);
  /** Enough for all goods of a sale. */
  let size = 9;

  /** A random record that the current user can see and edit. */
  const one = (app: App, isMeant: (is: Kind) => unknown = () => true): Entered | undefined =>
    pick(
      entered.filter(
        ({ by, is, id, parts }) =>
          by === person &&
          isMeant(is) &&
          Object.keys(parts).length > 0 &&
          app.KINDS[is.kind].ownerOf(app.companyDB(), id) !== undefined &&
          !app.isUnderWay(is.kind, id),
      ),
    );

  // Edits a random record and then predicts its texts. Only the first number in a text is
  // replaced: with size 14, "x 12 y" becomes "x 14 y". If the kind lists what it is changing, the
  // other parts keep their text.
  const change = async (app: App, db: CompanyStore, isMeant: (is: Kind) => unknown) => {
    const record = one(app, isMeant);
    if (!record) return;
    const { is, id, parts } = record;
    // Grows with every entry and change before it is used, so the first value is 10 and no two
    // edits share a number. A stale version at the office therefore shows up as a wrong text.
    size += 1;
    // Comes before the edit, so that the old state isn't sent automatically while the record is
    // being changed.
    app.stopAutomaticSending(db, is.kind, id);
    await is.change?.(app, db, id, size);
    const isReached = (part: string): boolean => !is.changing || is.changing.includes(part);
    const changed = Object.entries(parts).map(([part, text]) => [
      part,
      isReached(part) ? text.replace(/\d+/, String(size)) : text,
    ]);
    record.parts = Object.fromEntries(changed);
    return `${id} to ${size}`;
  };

  // Notes the deletion before carrying it out. A visit takes its documents along, so their parts
  // are emptied as well.
  const remove = async (app: App, db: CompanyStore, record: Entered): Promise<void> => {
    // Must be read before the record is removed. Records without a row in this table give an empty
    // list, and then only the record itself counts as deleted.
    const onVisit = db.get('check_in_table', record.id)?.documents ?? [];
    for (const other of entered) {
      // Compares the company as well, because the same id can occur in another one.
      const goesToo = other.by.company === person.company && onVisit.includes(other.id);
      if (other !== record && !goesToo) continue;
      deleted.push({ ...other });
      other.parts = {};
    }
    await record.is.remove?.(app, db, record.id);
  };

  // What a step returns is only added to the log. Each step gets the store of whoever is working
  // at that moment, and a step that finds no suitable record does nothing.
  const steps: Readonly<Record<string, (app: App, db: CompanyStore) => unknown>> = {
    enter: async (app, db) => {
      const is = pick(person.kinds);
      size += 1;
      enteredAt.push(Date.now());
      const record = { by: person, is, parts: is.parts(size), id: await is.enter(app, db, person.id, size) };
      entered.push(record);
      // Only a visit with a schedule belongs to the job, and only the jobs of serimaju are
      // compared in the evening.
      const isForJob = Boolean(db.get('check_in_table', record.id)?.schedule);
      wasVisited ||= isForJob && person.company === 'serimaju';
      return `${record.id} (${Object.values(record.parts)})`;
    },
    change: (app, db) => change(app, db, ({ change }) => change),
    'change a sale': (app, db) => change(app, db, (is) => is === sale),
    'correct the customer': async (app, db) => {
      const id = one(app, (is) => is === sale)?.id;
      const document = id && app.savedDocument(db, id);
      if (!document) return;
      // Covers one change, a change there and back, and choosing CUSTOMER straight away. The
      // expected texts stay as they are; a payment left with the wrong customer is found by
      // comparing customer codes at the end.
      const chosen = pick([[OTHER], [OTHER, CUSTOMER], [CUSTOMER]]);
      for (const customer of chosen) (await app.prepareCustomerChange(db, document))(customer);
      return `${id} to ${chosen.map(({ cust_name }) => cust_name)}`;
    },
    transfer: (app, db) => {
      const record = one(app);
      // Not awaited on purpose: the next steps run while this is being sent. The function one
      // skips records that are under way, so they aren't edited at the same time.
      if (record) void app.send(db, record.is.kind, record.id);
      return record?.id;
    },
    'transfer a companion': async (app, db) => {
      const record = one(app, (is) => is === sale);
      const companion = record && pick(app.companionsOf(db, record.id).filter(({ isHere }) => isHere));
      // Only a companion that was taken moves to the separate list. After a failed attempt it
      // still belongs to its document and follows its changes.
      if (!companion || !(await app.send(db, companion.kind, companion.id)).isTaken) return;
      const { [companion.role]: text, ...others } = record.parts;
      if (text) apart.push(`${record.by.company}: ${text}`);
      record.parts = others;
      return companion.id;
    },
    delete: async (app, db) => {
      const record = one(app, ({ remove }) => remove);
      if (record) await remove(app, db, record);
      return record?.id;
    },
    'delete what was delivered': async (app, db) => {
      const record = one(app, ({ remove }) => remove);
      if (!record) return;
      // For a visit, this is either the visit itself or one of its documents, so a refusal can hit
      // just a part of what is being deleted.
      const delivered = pick([record.id, ...(db.get('check_in_table', record.id)?.documents ?? [])]);
      // The cancellation may get lost on the way there or on the way back, with 0, 1 or 9 as the
      // number of times, before the second round meets only the refusal.
      const lost = { match: '*', do: pick(['dropBefore', 'dropAfter'] as const), times: pick([0, 1, 9]) };
      const refused = { match: delivered, do: 'refuse', key: 0, message: 'Already delivered' } as const;
      await office.misbehave(lost, refused);
      await remove(app, db, record);
      await app.sendAllWaiting();
      await office.misbehave(refused);
      await app.sendAllWaiting();
      return record.id;
    },
    'begin a visit': (app, db) => void (person.customer || app.startVisitFor(db, VISITED, HERE)),
    'correct the visit': (app, db) => {
      // Without a started visit there is nothing to correct, and the empty list makes the step do
      // nothing.
      const chosen = app.readVisit(db).startedAt ? pick([[OTHER], [OTHER, CUSTOMER]]) : [];
      for (const customer of chosen) app.chooseVisit(db, { customer });
      return chosen.map(({ cust_name }) => cust_name).join();
    },
    'give the visit up': (app, db) => app.resetVisit(db),
    'hand the phone on to': async (app) => {
      person = pick(PEOPLE);
      await handTo(app, person);
      return `${person.company} ${person.id}`;
    },
    'log out for a while': async (app) => {
      // Sends what is waiting while nobody is logged in, then lets the same person continue.
      app.endSession();
      await app.sendAllWaiting();
      await handTo(app, person);
    },
    'the office fails': async () => {
      const how = pick(FAULTS);
      // Only records are refused for a temporary reason.
      const match = how.do === 'refuse' ? pick(RECORDS) : '*';
      // The drawn fault is spread last, so its own settings win over these. Otherwise it starts
      // after 0 to 3 calls and lasts for up to 3.
      await office.misbehave({
        match,
        after: Math.floor(random() * 4),
        times: Math.ceil(random() * 3),
        ...how,
      });
      return `${how.do} ${match}`;
    },
    'the device is full': () => {
      phone.isFull = true;
    },
    'there is space again': () => {
      phone.isFull = false;
    },
    'the clock is set': () => {
      const moment = pick([Date.now() - DAY, Date.now() + DAY, Date.now() + 365 * DAY, ...enteredAt]);
      // The same second can come again, but hardly the same millisecond.
      const time = moment + Math.ceil(random() * 900);
      vi.setSystemTime(time);
      return new Date(time).toISOString();
    },
    'have a break': () => new Promise((resolve) => setTimeout(resolve, random() * 40)),
  };
  const OFTEN = [
    'enter',
    'enter',
    'change',
    'change a sale',
    'transfer',
    'transfer',
    'delete',
    'the office fails',
    'the office fails',
  ];
  // The 18 steps stand here once and the nine frequent ones are added, which makes 27. "enter" is
  // in the list three times, so it is drawn in one of nine cases.
  const choices = [...Object.keys(steps), ...OFTEN];

  /** Sends everything that is left, and repeats deletions that failed. */
  const finish = async (app: App): Promise<string[]> => {
    phone.isFull = false;
    await office.misbehave();
    // Assigns the outer variable instead of declaring a new one, so the current person and the
    // app's user stay the same.
    for (person of PEOPLE) {
      const db = await handTo(app, person);
      app.resetVisit(db);
      // One round may not be enough, as a record can depend on another that has to go first. After
      // three rounds without faults nothing may be left on the device.
      for (let tries = 0; tries < 3; tries += 1) {
        if (person === SHOP) await placeWhatIsLeft(app, db);
        const isDeleted = (item: (typeof left)[number]) => app.entryOf(db, item)?.sent_as === 'cancelled';
        const left = recordsIn(db);
        // A visit would transfer a document that could not be deleted before.
        for (const item of [...left.filter(isDeleted), ...left]) {
          // Deleted records occur twice in the list. Whether one counts as cancelled is asked
          // again right before each call, since the calls before it can have changed its entry.
          await app.send(db, item.kind, item.id, isDeleted(item) ? 'cancelled' : 'final');
        }
      }
      expect(recordsIn(db)).toEqual([]);
    }
    // The first call may only wait for an attempt that failed before.
    for (let minute = 0; minute < 2; minute += 1) await app.sendAllWaiting();
    // Read after the last attempt, because only then are the answers final. Every company's outbox
    // is searched for refusals, which the comparison has to allow for.
    for (const person of PEOPLE) {
      const db = await handTo(app, person);
      for (const { kind, record_id, sent_as, was_final, answer, record } of db.from('outbox').all()) {
        // A cancelled record that had no final version before wasn't at the office, so a refusal
        // to cancel it leaves nothing behind there.
        const wasNeverThere = sent_as === 'cancelled' && was_final === null;
        if (answer !== 'refused' || wasNeverThere) continue;
        const isPayment = kind === 'payment';
        if (sent_as === 'cancelled') {
          (isPayment ? keptPayments : keptThere).add(`${person.company} ${record_id}`);
        } else if (isPayment && record) {
          // Stored under the number of the paid document, not of the payment, because the check
          // for unpaid documents looks it up by document.
          refusedPayments.add(`${person.company} ${JSON.parse(record).with_doc_id}`);
        }
      }
    }
    const db = await handTo(app, PEOPLE[0] as Person);
    for (const job of [0, JOB]) await app.v3api_getCustomerSched(job);
    const jobs = db.from('customer_sched_table').all();
    // Turns the jobs into texts for the comparison. For JOB, a visit in progress counts before the
    // status; of the others, only those whose note starts with "job " are listed.
    return jobs.flatMap(({ id, sched_note, sched_status, in_progress }) => {
      if (id === JOB)
        return `serimaju: the job is ${in_progress ? 'under way' : sched_status ? 'done' : 'open'}`;
      return sched_note?.startsWith('job ') ? `serimaju: ${sched_note}` : [];
    });
  };

  await office.reset();
  vi.setSystemTime(NEW_YEARS_EVE);
  const log: string[] = [];
  let jobs: string[] | undefined;
  // Each pass is one run of the app. The loop ends when finish has delivered the jobs, and the
  // steps that are left carry over from one run to the next.
  for (let left = 25; !jobs; ) {
    // Simulates the time between two runs of the app.
    vi.setSystemTime(Date.now() + 60_000);
    await live(phone, async () => {
      const app = await openApp();
      app.watchDialogs(() => {
        const { id = 0, buttons = [] } = app.currentDialog() ?? {};
        // Chooses the last button of each dialog. The microtask lets the code that opened the
        // dialog finish before the answer arrives.
        queueMicrotask(() => app.answerDialog(id, buttons.length - 1));
      });
      await handTo(app, person);
      for (; left > 0; left -= 1) {
        // Closing isn't in the table of steps, so the optional call below does nothing for it. The
        // return then leaves before the counter goes down, so closing the app doesn't use up one
        // of the 25 steps.
        const step = random() < 0.03 ? 'close the app' : pick(choices);
        const about = await steps[step]?.(app, app.companyDB());
        log.push([step, about].filter(Boolean).join(' '));
        if (step === 'close the app') return;
      }
      jobs = await finish(app);
    });
  }
  const wanted = entered.flatMap(({ by, parts }) =>
    Object.values(parts).map((text) => `${by.company}: ${text}`),
  );
  const received = await office.received('');
  // Payments have a set of their own, since one can share its number with a document. Otherwise a
  // kept document would excuse its payment, too.
  const isKept = ({ client, kind, id }: Pick<Received, 'client' | 'kind' | 'id'>): boolean =>
    (kind === 'transfer_payment' ? keptPayments : keptThere).has(`${client} ${id}`);
  // True for records that refer to a kept document, either as the one they belong to or among
  // their references.
  const isMadeForKept = ({ client, object }: Received): boolean =>
    [object.with_doc_id, object.ref_docs ?? []].flat().some((id) => keptThere.has(`${client} ${id}`));
  const madeForKept = received.filter((record) => !isKept(record) && isMadeForKept(record));
  // If the document stays at the office, what was made for it must stay as well. A cancelled one
  // is reported as lost.
  const lost = madeForKept.filter(({ object }) => Number(object.cancel_status) === 1);
  // Finds kept documents whose payment is missing. Those whose payment was refused are left out,
  // because no payment can be expected for them.
  const unpaid = deleted.filter(
    ({ by, id, parts }) =>
      parts.pays &&
      keptThere.has(`${by.company} ${id}`) &&
      !refusedPayments.has(`${by.company} ${id}`) &&
      !received.some(({ client, object }) => client === by.company && object.with_doc_id === id),
  );
  const isApart = (record: Received): boolean => apart.includes(String(textsOf([record])));
  // Looks up the document a payment or other record belongs to, within the same company, and
  // compares the customer codes of the two.
  const paidByOthers = received.filter((record) => {
    const { client, object } = record;
    const source = received.find(
      (other) => other !== record && other.client === client && other.id === object.with_doc_id,
    );
    // A document kept there can lack the last correction of its customer.
    if (!source || isKept(source) || isApart(record)) return false;
    return source.object.cust_code !== object.cust_code;
  });
  // Records that the office kept against the user's wish are not in the expected list, so they are
  // left out here, with what was made for them. Parts sent on their own are expected and stay in.
  const isWanted = (record: Received): boolean =>
    !isKept(record) && (!madeForKept.includes(record) || isApart(record));
  // Both lists are sorted, because the order of arrival doesn't matter. Texts such as "lost:" have
  // no counterpart in the expected list, so a single one fails the test and names the record.
  return {
    log: `SEED=${seed}: ${log.join(', ')}`,
    found: [
      ...textsOf(received.filter(isWanted)),
      ...[...lost, ...unpaid].map(({ id }) => `lost: ${id}`),
      ...paidByOthers.map(({ id }) => `paid by another customer: ${id}`),
      ...received.flatMap(({ id, leftOut }) =>
        leftOut.map(({ product_code }) => `left out of ${id}, not cancelled: ${product_code}`),
      ),
      ...jobs,
    ].sort(),
    expected: [...wanted, ...apart, `serimaju: the job is ${wasVisited ? 'done' : 'open'}`].sort(),
  };
};

it('the back office has every record of the day in the evening, whatever happened', async () => {
  const morning = await preparePhone();
  // The phone is prepared once and each day starts from a copy. With SEED=123 and RUNS=3, the
  // seeds 123, 124 and 125 are played.
  for (let seed = SEED; seed < SEED + RUNS; seed += 1) {
    const { log, found, expected } = await workDay(morning, seed);
    expect(found, log).toEqual(expected);
  }
}, 600_000);

it.each([
  { as: 'final', kinds: KINDS, result: 'arrives once' },
  { as: 'cancelled', kinds: KINDS.filter(({ remove }) => remove), result: 'is gone' },
] as const)(
  'each record sent as $as $result, at whatever step the app was closed or the device full',
  async ({ as, kinds }) => {
    const [person] = PEOPLE as [Person];
    const textsAt = async () => textsOf(await office.received('')).sort();
    // The sizes 60, 61 and so on tell the kinds apart by their texts, so a missing or doubled
    // record can be recognised.
    const entered = kinds.map((is, place) => {
      const size = 60 + place;
      return { is, size, texts: Object.values(is.parts(size)).map((text) => `serimaju: ${text}`) };
    });
    const expected = as === 'final' ? entered.flatMap(({ texts }) => texts).sort() : [];

    /** Continues where the user was interrupted. */
    const work = async () => {
      const app = await openApp();
      const db = await handTo(app, person);
      // First finishes what is still on the device, and only then enters what the office lacks.
      // The other way round, a saved but unsent record would be entered a second time.
      for (const { kind, id } of recordsIn(db)) await app.send(db, kind, id, as);
      for (const { is, size, texts } of entered) {
        if ((await textsAt()).includes(String(texts[0]))) continue;
        await app.send(db, is.kind, await is.enter(app, db, person.id, size), as);
      }
      await app.sendAllWaiting();
    };

    const morning = await preparePhone();
    await office.reset();
    // An undisturbed run counts the steps, which sets the range for closing the app below.
    const steps = await live({ ...morning }, work);
    expect(await textsAt()).toEqual(expected);
    const random = randomFrom(SEED);
    // With RUNS=100 there are 10 interrupted runs for each of the two cases; even RUNS=1 leaves
    // one.
    for (let run = 0; run < RUNS / 10; run += 1) {
      await office.reset();
      const device = { ...morning };
      const closesAt = Math.ceil(random() * steps);
      // In about half of the runs the device fills up, at the latest at the step at which the app
      // closes. With closesAt 40 and a draw of 0.25, it is full from step 10.
      const fullFrom = random() < 0.5 ? Math.ceil(random() * closesAt) : undefined;
      const fault = NOT_TAKEN[Math.floor(random() * NOT_TAKEN.length)];
      const match = fault?.do === 'refuse' ? 'transfer_order' : '*';
      const times = Math.ceil(random() * 9);
      await office.misbehave({ match, after: Math.floor(random() * 20), times, do: 'dropAfter', ...fault });
      // The first call is cut short and the second continues on the same device without faults or
      // limits. Together they must give the same result as the undisturbed run.
      await live(device, work, { closesAt, fullFrom });
      await office.misbehave();
      await live(device, work);
      const at = `${fault?.do}, closed at ${closesAt} of ${steps}, full from ${fullFrom}, SEED=${SEED}`;
      expect(await textsAt(), at).toEqual(expected);
    }
  },
  600_000,
);

it('sends nothing that a full device could no longer keep', async () => {
  await office.reset();
  const phone = await preparePhone();
  await live(phone, async () => {
    const app = await openApp();
    const db = await handTo(app, PEOPLE[0] as Person);
    const id = await payment.enter(app, db, 2, 5);
    phone.isFull = true;
    // Five million characters that the full device has no room for. With this change unsaved, the
    // payment must be held back and reported as unsent.
    db.upsert('preference_user', { pref_key: 'large', pref_name: 'x'.repeat(5e6) });
    expect(await app.send(db, 'payment', id)).toMatchObject({ isTaken: false, isUnsent: true });
    phone.isFull = false;
    // The same payment goes through once there is space, so the failed attempt has not used it up.
    expect(await app.send(db, 'payment', id)).toMatchObject({ isTaken: true });
  });
});
