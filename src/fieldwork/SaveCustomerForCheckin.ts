import type { ChosenCustomer } from '@/documents/workingDocument';
import { EMPTY, NO } from '@/foundation/constants/values';
import { ask, buttonText } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { geocoding } from '@/server/pages/maps';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { chooseVisit, noteStart, startVisitFor } from './changeVisit';
import { freshPlace } from './freshPlace';
import { NOWHERE, type Place, readVisit } from './visit';
import type { Purpose } from './visitChoice';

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

/**
 * Checks in at a customer for an appointment or job. Asks first if the user is checked in elsewhere. Returns
 * whether the visit was started.
 */
export const SaveCustomerForCheckin = async (
  visited: CustomerToVisit,
  { schedule: job, appointment }: Purposes = {},
): Promise<boolean> => {
  const place = await freshPlace();
  const db = companyDB();
  const { startedAt, customer: before } = readVisit(db);
  const customer = chosen(visited);
  if (startedAt && before.cust_code === customer.cust_code) {
    chooseVisit(db, { customer: customer.branch_id ? customer : before, job, appointment });
    return true;
  }
  const { have_checkin_msg, yes } = currentLanguage.language();
  if (startedAt && !(await ask(have_checkin_msg, { yes, no: buttonText('cancel') }))) return false;
  startVisitFor(db, { customer, job, appointment }, place);
  if (place !== NOWHERE) void nameStart(place);
  return true;
};
