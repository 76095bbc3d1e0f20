import type { ChosenCustomer } from '@/documents/workingDocument';
import { EMPTY, NO } from '@/foundation/constants/values';
import { askToRemove, buttonText } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { askWhoseItIs } from '@/navigation/askWhoseItIs';
import { geocoding } from '@/server/pages/maps';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import { askForTask } from './askForTask';
import { chooseVisit, noteStart, startVisitFor } from './changeVisit';
import { enteredVisit } from './enteredVisit';
import { freshPlace } from './freshPlace';
import { NOWHERE, type Place, readVisit, type Visit } from './visit';
import type { Purpose, VisitChoice } from './visitChoice';
import { visitText } from './visitTexts';

/** A customer, optionally with a branch. */
interface CustomerToVisit {
  readonly cust_id: number | string;
  readonly cust_code: string;
  readonly cust_company_name?: string | null;
  readonly branch_id?: number | string | null;
  readonly branch_code?: string | null;
  readonly branch_name?: string | null;
}

interface Purposes {
  /** A service job or visit schedule. */
  readonly schedule?: Purpose;
  readonly appointment?: Purpose;
}

/** Looking up the place name takes time. The user may have started another visit by then. */
const nameStart = async (place: Place): Promise<void> => {
  const isStillAtWork = watchWork();
  const name = await geocoding(place);
  if (name !== NO && isStillAtWork()) noteStart(companyDB(), { ...place, name });
};

const chosen = (customer: CustomerToVisit): ChosenCustomer => ({
  cust_id: String(customer.cust_id),
  cust_code: customer.cust_code,
  cust_name: customer.cust_company_name ?? EMPTY,
  branch_id: String(customer.branch_id || EMPTY),
  branch_code: customer.branch_code ?? EMPTY,
  branch_name: customer.branch_name ?? EMPTY,
});

const mayReplace = (customer: string): Promise<boolean> => {
  const { have_checkin_msg, yes } = currentLanguage.language();
  const deleted = visitText('deletes_visit', { customer });
  return askToRemove(`${have_checkin_msg}\n\n${deleted}`, { yes, no: buttonText('cancel') });
};

/** Continues the running visit with the given purposes. Returns false if the user cancels. */
const goOn = async (db: CompanyStore, visit: Visit, given: VisitChoice): Promise<boolean> => {
  const answer = await askForTask(visit, visit.customer.cust_code, given);
  const { job = visit.job, appointment = visit.appointment } = given;
  const customer = given.customer.branch_id ? given.customer : visit.customer;
  if (answer === 'go on') chooseVisit(db, { customer, job, appointment });
  return answer !== 'stay';
};

/**
 * Checks in at a customer for an appointment or job. Asks first what becomes of a visit that was already begun.
 * Returns whether to open the current visit.
 */
export const SaveCustomerForCheckin = async (
  visited: CustomerToVisit,
  { schedule: job, appointment }: Purposes = {},
): Promise<boolean> => {
  const place = await freshPlace();
  const db = companyDB();
  const visit = readVisit(db);
  const choice = { customer: chosen(visited), job, appointment };
  const { startedAt, customer } = visit;
  if (startedAt && customer.cust_code === choice.customer.cust_code) return goOn(db, visit, choice);
  const mayStart = startedAt
    ? await mayReplace(customer.cust_name)
    : await askWhoseItIs(enteredVisit(db), choice.customer);
  if (!mayStart) return false;
  startVisitFor(db, choice, place);
  if (place !== NOWHERE) void nameStart(place);
  return true;
};
