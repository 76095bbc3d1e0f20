/*
 * Holds the input for a new service request and converts it for sending and for storing. `jobForm`
 * turns the entered form into the fields of a job, with `jobTime` writing the date and nested
 * values becoming JSON text. `keepInput`, `readInput` and `forgetInput` save, restore and remove
 * the input under one preference key for each owner. A form read back is laid over `EMPTY_FORM`,
 * so it is complete even if little or nothing was stored.
 */
import { KEY_SERVICE_REQUEST_INPUT } from '@/foundation/constants/keys';
import { writeDate } from '@/foundation/helper/datePatterns';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { randomDeviceNum, randomId } from '@/foundation/helper/ids';
import { parseJson } from '@/foundation/helper/parseJson';
import { isDate, readDate } from '@/foundation/helper/readDate';
import type { Picture } from '@/platform/images';
import { prefText, removeKeys, store } from '@/storage/access/preferenceRows';
import type { CompanyStore, Customer } from '@/storage/schema/tables';
import type { SitePlaceDesc } from '../schedules/placeDesc';

/** The form for requesting a service job. */

/** Photos are sent as part of the form. */
export interface ServiceJobImage {
  readonly uri: string;
  readonly salesperson_id: number;
  readonly filename: string;
  /**
   * The whole picture as a data URL, so it makes up most of the size of a form, both when stored
   * and when sent.
   */
  readonly base64data: string;
  readonly type_name: string;
  readonly remark: string;
  readonly location: string;
  readonly bind_id: string;
  readonly bind_type: string;
  /**
   * The time at which the picture was added to the form, set by `jobImage`, not the time of the
   * shot.
   */
  readonly taken_time: string;
}

export interface RequestForm {
  readonly custChosen?: Pick<Customer, 'cust_code' | 'cust_company_name'>;
  /** The selected technician or leader, 0 if there is none. */
  readonly techChosen: number;
  readonly isLeader: boolean;
  readonly scheduleDate?: Date;
  readonly siteAddress: string;
  readonly siteAddressDesc?: SitePlaceDesc;
  readonly sitePic: string;
  readonly siteContact: string;
  readonly newNote: string;
  readonly imageList: readonly ServiceJobImage[];
}

export const EMPTY_FORM: RequestForm = {
  techChosen: 0,
  isLeader: false,
  siteAddress: '',
  sitePic: '',
  siteContact: '',
  newNote: '',
  imageList: [],
};

/**
 * The same random id goes into the file name and the end of `bind_id`, so the two can be matched.
 * Calling this twice for one picture gives two different images.
 */
export const jobImage = ({ uri, base64 }: Picture, salesperson_id: number): ServiceJobImage => {
  const id = randomId();
  return {
    uri,
    salesperson_id,
    filename: `${id}.png`,
    base64data: `data:png;base64,${base64}`,
    type_name: '-',
    remark: '',
    location: JSON.stringify({ taken_from: 'gallery' }),
    bind_id: `${randomDeviceNum()}${id}`,
    bind_type: 'SREQ',
    taken_time: getFormattedDateTime(new Date()),
  };
};

/** The office expects local time. */
export const jobTime = (date: Date | undefined): string =>
  date && isDate(date) ? writeDate(date, 'YYYY-MM-DD HH:mm:ss') : '';

/**
 * `me` is a login id. `isSalesperson` decides whether the selected person assigns the job or
 * carries it out with a team.
 */
interface Sender {
  readonly me: number;
  readonly isSalesperson: boolean;
}

/**
 * A salesperson passes the job on to the selected person, who assigns it. Other users assign it to a leader's
 * team directly.
 */
const peopleFor = ({ techChosen, isLeader }: RequestForm, { me, isSalesperson }: Sender) =>
  isLeader && !isSalesperson
    ? { tech_assignee: me, tech_assigned: techChosen }
    : { tech_assignee: techChosen, tech_assigned: 0 };

/**
 * If user 2 selects leader 6, a salesperson's job gets `tech_assignee` 6 and `tech_assigned` 0,
 * while another user's gets 2 and 6. A missing customer or date becomes "", a missing place "{}"
 * and an empty list of photos "[]".
 */
export const jobForm = (form: RequestForm, sender: Sender) => ({
  cust_code: form.custChosen?.cust_code ?? '',
  salesperson_id: sender.me,
  ...peopleFor(form, sender),
  created_by: sender.me,
  sched_datetime: jobTime(form.scheduleDate),
  sched_note: form.newNote,
  site_in_charge: form.sitePic,
  site_in_charge_contact: form.siteContact,
  site_location: form.siteAddress,
  site_location_desc: JSON.stringify(form.siteAddressDesc ?? {}),
  image_list: JSON.stringify(form.imageList),
});

/** Stores the input, so that it is still there when the screen opens again. */
export const keepInput = (db: CompanyStore, owner: number, form: RequestForm): void => {
  const { scheduleDate, custChosen, techChosen, newNote, siteAddress, siteAddressDesc } = form;
  const { sitePic, siteContact, imageList, isLeader } = form;
  const input = {
    ...{ scheduleDate: scheduleDate ?? null, custChosen, techChosen, newNote, siteAddress, siteAddressDesc },
    ...{ sitePic, siteContact, imageList, isLeader, salespersonId: owner },
  };
  // JSON turns the date into ISO text and drops undefined fields, so `readInput` has to restore
  // both.
  store(db, owner, KEY_SERVICE_REQUEST_INPUT, JSON.stringify(input));
};

export const forgetInput = (db: CompanyStore, owner: number): void =>
  removeKeys(db, owner, [KEY_SERVICE_REQUEST_INPUT]);

/**
 * `salespersonId` comes back as an extra property. It is not sent, because `jobForm` picks its
 * fields by name.
 */
export const readInput = (db: CompanyStore, owner: number): RequestForm => {
  const input = parseJson(prefText(db, owner, KEY_SERVICE_REQUEST_INPUT));
  // Nothing stored, or text that is not an object, gives an empty form.
  if (typeof input !== 'object' || input === null) return EMPTY_FORM;
  const { scheduleDate, ...entered } = input as Partial<RequestForm>;
  // Typed as a date, but it is text or null after JSON, so it must be parsed before use. Whatever
  // yields no valid date becomes `undefined`.
  const time = readDate(scheduleDate);
  return { ...EMPTY_FORM, ...entered, scheduleDate: isDate(time) ? time : undefined };
};
