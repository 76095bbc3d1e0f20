import type { DocumentKeys } from '@/foundation/constants/documentKeys';
import * as keys from '@/foundation/constants/keys';
import { ADD_CHECK_IN, EDIT_CHECK_IN } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { VISIT_LINES } from './visitForm';

/** The preferences that store a visit while it is being entered, separately for each user. */

/** New and edited visits use separate preferences. */
export type VisitMode = typeof ADD_CHECK_IN | typeof EDIT_CHECK_IN;

/** The mode of the visit on screen. */
export const visitMode = (): VisitMode =>
  runtime.CheckInType === EDIT_CHECK_IN ? EDIT_CHECK_IN : ADD_CHECK_IN;

interface ChoiceKeys {
  readonly customer: DocumentKeys;
  readonly job: string;
  readonly appointment: string;
}

export const CHOICE: Readonly<Record<VisitMode, ChoiceKeys>> = {
  [ADD_CHECK_IN]: {
    customer: [
      keys.KEY_CHECK_IN_CUSTID,
      keys.KEY_CHECK_IN_CUSTCODE,
      keys.KEY_CHECK_IN_CUSTOMERNAME,
      keys.KEY_CHECK_IN_BRANCH_ID,
      keys.KEY_CHECK_IN_BRANCH_CODE,
      keys.KEY_CHECK_IN_BRANCH_NAME,
    ],
    job: keys.KEY_CHECKIN_SCHED,
    appointment: keys.KEY_CHECKIN_APPMNT,
  },
  [EDIT_CHECK_IN]: {
    customer: [
      keys.KEY_CHECK_IN_SAVED_CUSTOMER_ID,
      keys.KEY_CHECK_IN_SAVED_CUSTOMER_CODE,
      keys.KEY_CHECK_IN_SAVED_CUSTOMER_NAME,
      keys.KEY_CHECK_IN_SAVED_BRANCH_ID,
      keys.KEY_CHECK_IN_SAVED_BRANCH_CODE,
      keys.KEY_CHECK_IN_SAVED_BRANCH_NAME,
    ],
    job: keys.KEY_EDIT_CHECKIN_SCHED,
    appointment: keys.KEY_EDIT_CHECKIN_APPMNT,
  },
};

/** When and where a new visit started. The time is only set during a visit. */
export const START = {
  time: keys.PREF_CHECKIN_START,
  latitude: keys.PREF_CHECKIN_LAT,
  longitude: keys.PREF_CHECKIN_LONG,
  place: keys.PREF_CHECKIN_LOC,
} as const;

/** The form of a new visit, including the custom fields. */
export const FORM = [
  ...Object.values(VISIT_LINES).map(({ preference }) => preference),
  keys.KEY_CHECKIN_UDF_INPUT,
];

const { customer, job } = CHOICE[ADD_CHECK_IN];

/** Everything about a new visit except its appointment, which is kept for another attempt on the same day. */
export const NEW_VISIT: readonly string[] = [
  keys.KEY_CHECKIN_ID,
  ...Object.values(START),
  ...customer,
  job,
  ...FORM,
];
