import { linkOwnDocuments, releaseDocuments } from '@/documents/visitDocuments';
import { KEY_CHECKIN_APPMNT, KEY_CHECKIN_ID } from '@/foundation/constants/keys';
import { ADD_CHECK_IN, BIND_TYPE_CI, EMPTY, NOT_AVAILABLE } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { tell } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { generalRestriction } from '@/foundation/state/documentRules';
import type { Item } from '@/outbox/kind';
import { prefText, removeKeys } from '@/storage/access/preferenceRows';
import { gte } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { isToday } from '@/widgets/calendar/days';
import { countAt } from './bagCustomer';
import { keepCustomer, readCustomer } from './counting';
import { documentsLeftBehind } from './documentsLeftBehind';
import { type JobId, noteReset, noteStarted, sendReports } from './jobReports';
import { STOCK_TAKE } from './roleRules';
import { type Place, readVisit, type Visit, writeStart } from './visit';
import { purposesWith, type VisitChoice, writeChoice } from './visitChoice';
import { NEW_VISIT } from './visitKeys';
import { visitText } from './visitTexts';

/**
 * All changes of the current visit go through this file, which also updates the jobs, documents, photos and
 * stock take that depend on it.
 */

const isOther = (before: Visit, { customer }: VisitChoice): boolean =>
  before.customer.cust_code !== EMPTY && before.customer.cust_code !== customer.cust_code;

const reportsOn = (db: CompanyStore, owner: number, before: Visit, after: Visit): readonly Item[] => {
  const [old, now] = [before, after].map(({ startedAt, job }) => startedAt && { id: job?.id as JobId });
  if (old && now && old.id === now.id) return [];
  return [...(old ? [noteReset(db, owner, old.id)] : []), ...(now ? [noteStarted(db, owner, now.id)] : [])];
};

/** On planned visits, and if the company requires it, the stock take follows the visited customer. */
const takeBagAlong = (db: CompanyStore, owner: number, before: Visit, after: Visit): string | undefined => {
  const { customer, startedAt, appointment, job } = after;
  const isSame = before.startedAt && before.customer.cust_code === customer.cust_code;
  const isAsked = Boolean(appointment || job || generalRestriction(STOCK_TAKE));
  return startedAt && !isSame && isAsked ? countAt(db, owner, customer) : undefined;
};

/** Applies a change and everything that depends on it in one transaction. */
const change = (db: CompanyStore, owner: number, work: (before: Visit) => void): void => {
  const { reports, savedCount } = db.write(() => {
    const before = readVisit(db, owner);
    work(before);
    const after = readVisit(db, owner);
    return {
      reports: reportsOn(db, owner, before, after),
      savedCount: takeBagAlong(db, owner, before, after),
    };
  });
  if (reports.length > 0) sendReports(db, reports);
  if (savedCount) notifySaved(visitText('count_saved', { customer: savedCount }));
};

/** Photos of a new visit, which has no number yet. */
export const newPhotos = (db: CompanyStore, upload_salesperson_id: number) =>
  db
    .from('salesperson_upload_v2')
    .where({ upload_salesperson_id, upload_bind_type: BIND_TYPE_CI, upload_bind_id: NOT_AVAILABLE });

/** Documents made during the visit are kept and can be transferred on their own. */
const dropDraft = (db: CompanyStore, owner: number): void => {
  const check_in_id = prefText(db, owner, KEY_CHECKIN_ID) ?? EMPTY;
  releaseDocuments(db, check_in_id);
  db.from('check_in_table').where({ check_in_id, status: 0 }).delete();
  removeKeys(db, owner, [KEY_CHECKIN_ID]);
};

const forget = (db: CompanyStore, owner: number): void => removeKeys(db, owner, NEW_VISIT);

/** The counts made during a visit were made on the same shelves, whoever they belong to. */
const correctCounts = (db: CompanyStore, owner: number, before: Visit, { customer }: VisitChoice): void => {
  const { startedAt } = before;
  if (!startedAt) return;
  const { cust_code } = before.customer;
  const drafts = db
    .from('saved_stock_take')
    .where({ salesperson_id: owner, cust_code })
    .where(gte('created_date', startedAt));
  const counts = [{ owner }, ...drafts.pick('st_id').map(({ st_id }) => ({ owner, st_id }))];
  for (const counting of counts) {
    if (readCustomer(db, counting).cust_code === cust_code) keepCustomer(db, counting, customer);
  }
};

/** The draft still lists the former customer's documents, in case the customer is corrected back. */
const correctDraft = (db: CompanyStore, owner: number, { customer }: VisitChoice): void => {
  const check_in_id = prefText(db, owner, KEY_CHECKIN_ID) ?? EMPTY;
  const { cust_id, branch_id, ...named } = customer;
  const drafts = db.from('check_in_table').where({ check_in_id, status: 0 });
  drafts.update({ ...named, cust_id: Number(cust_id) || 0 });
  linkOwnDocuments(db, check_in_id);
};

/**
 * Selects the customer and purpose. If the user is checked in, this corrects the visit, and the user is told
 * which of its documents stay with the former customer or branch.
 */
export const chooseVisit = (db: CompanyStore, choice: VisitChoice, owner = activeSalesperson()): void => {
  const stayed = documentsLeftBehind(db, owner, choice.customer);
  change(db, owner, (before) => {
    if (isOther(before, choice)) {
      correctDraft(db, owner, choice);
      correctCounts(db, owner, before, choice);
    }
    const { cust_code, branch_id } = choice.customer;
    const planned = choice.job ? {} : purposesWith(db, owner, cust_code);
    // A branch selected by hand may not be that of the job.
    const job = choice.job ?? (branch_id ? undefined : planned.job);
    const appointment = choice.appointment ?? planned.appointment;
    writeChoice(db, owner, ADD_CHECK_IN, { customer: choice.customer, job, appointment }, true);
  });
  if (stayed) void tell(stayed, 'warning');
};

/** Checks in at the selected customer. */
export const startVisit = (db: CompanyStore, place: Place, owner = activeSalesperson()): void =>
  change(db, owner, () => {
    // It may be with another customer, to whom the visit is corrected later.
    const { appmnt_date } = Object(parseJson(prefText(db, owner, KEY_CHECKIN_APPMNT)));
    if (!isToday(new Date(String(appmnt_date)))) removeKeys(db, owner, [KEY_CHECKIN_APPMNT]);
    writeStart(db, owner, place, new Date());
  });

const discard = (db: CompanyStore, owner: number): void => {
  dropDraft(db, owner);
  newPhotos(db, owner).delete();
  forget(db, owner);
};

/** Starts a visit at once, with what was entered for it before. Discards a running one. */
export const startVisitFor = (
  db: CompanyStore,
  choice: VisitChoice,
  place: Place,
  owner = activeSalesperson(),
): void =>
  change(db, owner, (before) => {
    if (before.startedAt) discard(db, owner);
    writeChoice(db, owner, ADD_CHECK_IN, choice);
    writeStart(db, owner, place, new Date());
  });

/** Discards the visit with everything entered for it. */
export const resetVisit = (db: CompanyStore, owner = activeSalesperson()): void =>
  change(db, owner, () => discard(db, owner));

/** Ends the visit in the transaction that stores it, so that it continues if storing fails. */
export const endVisit = (db: CompanyStore, store: () => void, owner = activeSalesperson()): void =>
  change(db, owner, () => {
    store();
    forget(db, owner);
    removeKeys(db, owner, [KEY_CHECKIN_APPMNT]);
  });

/** Sets the start position if it is still unknown. The place name may arrive later. */
export const noteStart = (db: CompanyStore, place: Place, owner = activeSalesperson()): void => {
  const { startedAt, start } = readVisit(db, owner);
  if (!startedAt) return;
  const isKnown = start.latitude !== 0 || start.longitude !== 0;
  const isThere = start.latitude === place.latitude && start.longitude === place.longitude;
  if (!isKnown || (isThere && !start.name && place.name)) writeStart(db, owner, place);
};
