import { customerUnder, keepCustomerUnder } from '@/documents/chosenCustomer';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { ADD_CHECK_IN, EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { presentCustomerCode } from '@/storage/access/formerCodes';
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

/** Ignores a purpose that belongs to another customer. The stored text may contain a former code of this one. */
const purposeIn = (db: CompanyStore, text: string | undefined, cust_code: string): Purpose | undefined => {
  const purpose: Purpose = Object(parseJson(text));
  if (purpose.cust_code === cust_code) return purpose;
  const isOwn = purpose.cust_code && presentCustomerCode(db, String(purpose.cust_code)) === cust_code;
  return isOwn ? { ...purpose, cust_code } : undefined;
};

/** What a visit to the customer is for, even if another customer is selected or its visit was discarded. */
export const purposesWith = (
  db: CompanyStore,
  owner: number,
  cust_code: string,
  mode: VisitMode = ADD_CHECK_IN,
): Omit<VisitChoice, 'customer'> => {
  const keys = CHOICE[mode];
  const values = prefTexts(db, owner, [keys.job, keys.appointment]);
  return {
    job: purposeIn(db, values[keys.job], cust_code),
    appointment: purposeIn(db, values[keys.appointment], cust_code),
  };
};

export const readChoice = (db: CompanyStore, owner: number, mode: VisitMode): VisitChoice => {
  const customer = customerUnder(db, owner, CHOICE[mode].customer);
  return { customer, ...purposesWith(db, owner, customer.cust_code, mode) };
};

/**
 * Replaces the whole previous choice. With `keepsOthers`, purposes of other customers stay stored, in case the
 * customer is corrected back.
 */
export const writeChoice = (
  db: CompanyStore,
  owner: number,
  mode: VisitMode,
  { customer, job, appointment }: VisitChoice,
  keepsOthers = false,
): void => {
  const keys = CHOICE[mode];
  const purposes: [string, Purpose | undefined][] = [
    [keys.job, job],
    [keys.appointment, appointment],
  ];
  const given = purposes.filter(([, purpose]) => purpose);
  const isReplaced = ([key, purpose]: (typeof purposes)[number]): boolean =>
    !keepsOthers ||
    purpose !== undefined ||
    purposeIn(db, prefText(db, owner, key), customer.cust_code) !== undefined;
  db.write(() => {
    keepCustomerUnder(db, owner, keys.customer, customer);
    removeKeys(
      db,
      owner,
      purposes.filter(isReplaced).map(([key]) => key),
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
