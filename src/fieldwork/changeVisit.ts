import { releaseDocuments } from '@/documents/visitDocuments';
import { KEY_CHECKIN_APPMNT, KEY_CHECKIN_ID } from '@/foundation/constants/keys';
import { ADD_CHECK_IN, BIND_TYPE_CI, EMPTY, NOT_AVAILABLE } from '@/foundation/constants/values';
import { notifySaved } from '@/foundation/notifySaved';
import { generalRestriction } from '@/foundation/state/documentRules';
import type { Item } from '@/outbox/kind';
import { prefText, removeKeys } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { isToday } from '@/widgets/calendar/days';
import { countAt } from './bagCustomer';
import { appointmentWith, type VisitChoice, writeChoice } from './choice';
import { type JobId, noteReset, noteStarted, sendReports } from './jobReports';
import { STOCK_TAKE } from './roleRules';
import { type Place, readVisit, type Visit, writeStart } from './visit';
import { NEW_VISIT } from './visitKeys';
import { visitText } from './visitTexts';

/**
 * The only writer of the visit that somebody is at: it begins, changes, ends or is given up here. Whatever
 * follows for jobs, documents, photos and the stock take follows by itself.
 */

const isOther = (before: Visit, { customer }: VisitChoice): boolean =>
  before.customer.cust_code !== EMPTY && before.customer.cust_code !== customer.cust_code;

const reportsOn = (db: CompanyStore, owner: number, before: Visit, after: Visit): readonly Item[] => {
  const [old, now] = [before, after].map(({ startedAt, job }) => startedAt && { id: job?.id as JobId });
  if (old && now && old.id === now.id) return [];
  return [...(old ? [noteReset(db, owner, old.id)] : []), ...(now ? [noteStarted(db, owner, now.id)] : [])];
};

/** Shelves are counted at the customer who is visited: always on a planned visit, else where the company has it so. */
const takeBagAlong = (db: CompanyStore, owner: number, before: Visit, after: Visit): string | undefined => {
  const { customer, startedAt, appointment, job } = after;
  const isSame = before.startedAt && before.customer.cust_code === customer.cust_code;
  const isAsked = Boolean(appointment || job || generalRestriction(STOCK_TAKE));
  return startedAt && !isSame && isAsked ? countAt(db, owner, customer) : undefined;
};

/** Does all of a change with what follows from it, or nothing. */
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

const dropPhotos = (db: CompanyStore, owner: number): void => {
  db.from('salesperson_upload_v2')
    .where({
      upload_salesperson_id: owner,
      upload_bind_type: BIND_TYPE_CI,
      upload_bind_id: NOT_AVAILABLE,
    })
    .delete();
};

/** What was made on the visit stays, and goes to the office by itself. */
const dropDraft = (db: CompanyStore, owner: number): void => {
  const check_in_id = prefText(db, owner, KEY_CHECKIN_ID) ?? EMPTY;
  releaseDocuments(db, check_in_id);
  db.from('check_in_table').where({ check_in_id, status: 0 }).delete();
  removeKeys(db, owner, [KEY_CHECKIN_ID]);
};

const forget = (db: CompanyStore, owner: number): void => removeKeys(db, owner, NEW_VISIT);

/** Chooses whom to visit, and what for; somebody who is checked in already goes on there. */
export const chooseVisit = (db: CompanyStore, choice: VisitChoice, owner = activeSalesperson()): void =>
  change(db, owner, (before) => {
    // Goods that were sold to the one don't belong to the visit of the other.
    if (isOther(before, choice)) dropDraft(db, owner);
    const planned = choice.job ? undefined : appointmentWith(db, owner, choice.customer.cust_code);
    writeChoice(db, owner, ADD_CHECK_IN, { ...choice, appointment: choice.appointment ?? planned });
  });

/** Checks in at the customer who is chosen. */
export const startVisit = (db: CompanyStore, place: Place, owner = activeSalesperson()): void =>
  change(db, owner, ({ appointment }) => {
    if (!isToday(new Date(String(appointment?.appmnt_date)))) removeKeys(db, owner, [KEY_CHECKIN_APPMNT]);
    writeStart(db, owner, place, new Date());
  });

/** Goes to a customer at once, in place of the visit that was under way or prepared. */
export const startVisitFor = (
  db: CompanyStore,
  choice: VisitChoice,
  place: Place,
  owner = activeSalesperson(),
): void =>
  change(db, owner, (before) => {
    if (isOther(before, choice)) dropPhotos(db, owner);
    dropDraft(db, owner);
    forget(db, owner);
    writeChoice(db, owner, ADD_CHECK_IN, choice);
    writeStart(db, owner, place, new Date());
  });

/** Gives the visit up: nothing of it reaches the next one. */
export const resetVisit = (db: CompanyStore, owner = activeSalesperson()): void =>
  change(db, owner, () => {
    dropDraft(db, owner);
    dropPhotos(db, owner);
    forget(db, owner);
  });

/** Ends the visit with the write that stores it; when that fails, the visit goes on. */
export const endVisit = (db: CompanyStore, store: () => void, owner = activeSalesperson()): void =>
  change(db, owner, () => {
    store();
    forget(db, owner);
    removeKeys(db, owner, [KEY_CHECKIN_APPMNT]);
  });

/** Where the visit began, if that wasn't known yet; its name may come later than the position. */
export const noteStart = (db: CompanyStore, place: Place, owner = activeSalesperson()): void => {
  const { startedAt, start } = readVisit(db, owner);
  if (!startedAt) return;
  const isKnown = start.latitude !== 0 || start.longitude !== 0;
  const isThere = start.latitude === place.latitude && start.longitude === place.longitude;
  if (!isKnown || (isThere && !start.name && place.name)) writeStart(db, owner, place);
};
