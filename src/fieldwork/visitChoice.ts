import { customerUnder, keepCustomerUnder } from '@/documents/chosenCustomer';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { ADD_CHECK_IN, EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { prefText, prefTexts, removeKeys, storeRows } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import { CHOICE, type VisitMode } from './visitKeys';

/** The customer and purpose of a visit. */

/** A copy of the service job, visit schedule or appointment when it was selected. */
export interface Purpose {
  readonly [field: string]: unknown;
}

export interface VisitChoice {
  readonly customer: ChosenCustomer;
  readonly job?: Purpose;
  readonly appointment?: Purpose;
}

/** Ignores a purpose that belongs to another customer. */
const purposeIn = (text: string | undefined, cust_code: string): Purpose | undefined => {
  const purpose = parseJson(text);
  const isRecord = typeof purpose === 'object' && purpose !== null;
  return isRecord && (purpose as Purpose).cust_code === cust_code ? (purpose as Purpose) : undefined;
};

/** The appointment with a customer, even if its visit was discarded. */
export const appointmentWith = (db: CompanyStore, owner: number, cust_code: string): Purpose | undefined =>
  purposeIn(prefText(db, owner, CHOICE[ADD_CHECK_IN].appointment), cust_code);

export const readChoice = (db: CompanyStore, owner: number, mode: VisitMode): VisitChoice => {
  const keys = CHOICE[mode];
  const customer = customerUnder(db, owner, keys.customer);
  const values = prefTexts(db, owner, [keys.job, keys.appointment]);
  return {
    customer,
    job: purposeIn(values[keys.job], customer.cust_code),
    appointment: purposeIn(values[keys.appointment], customer.cust_code),
  };
};

/** Replaces the whole previous choice. */
export const writeChoice = (db: CompanyStore, owner: number, mode: VisitMode, choice: VisitChoice): void => {
  const { customer, job, appointment } = choice;
  const keys = CHOICE[mode];
  const purposes: [string, Purpose | undefined][] = [
    [keys.job, job],
    [keys.appointment, appointment],
  ];
  const given = purposes.filter(([, purpose]) => purpose);
  db.write(() => {
    keepCustomerUnder(db, owner, keys.customer, customer);
    removeKeys(
      db,
      owner,
      purposes.map(([key]) => key),
    );
    storeRows(
      db,
      owner,
      given.map(([pref_key, purpose]) => ({
        pref_key,
        pref_name: JSON.stringify({ ...purpose, cust_code: customer.cust_code }),
      })),
    );
  });
};

/** The purpose as stored with the visit, or "". */
export const scheduleText = ({ job, appointment }: VisitChoice): string => {
  const purpose = job ?? appointment;
  return purpose ? JSON.stringify(purpose) : EMPTY;
};
