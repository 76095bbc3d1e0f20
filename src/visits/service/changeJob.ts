import { loadJob } from '@/fieldwork/loadJob';
import { putJob } from '@/fieldwork/putJob';
import { NEW_SCHED } from '@/foundation/constants/events';
import { parseJson } from '@/foundation/helper/parseJson';
import { EventBus } from '@/foundation/state/EventBus';
import type { RestFields } from '@/server/rest/client';
import type { SitePlaceDesc } from '../schedules/placeDesc';
import type { Job } from './jobs';
import { jobTime } from './requestForm';

/** Sends changes of a job to the office, then reloads the job from there. */

export interface JobEdit {
  /** `undefined` keeps the date. `null` clears it here, but the office keeps its date. */
  readonly scheduleDate?: Date | null;
  /** 0 while no other person is selected. */
  readonly techChosen: number;
  readonly newNote: string;
  readonly siteAddress: string;
  readonly siteAddressDesc?: SitePlaceDesc;
  readonly sitePic: string;
  readonly siteContact: string;
}

const placeIn = (text: string | null): SitePlaceDesc | undefined => {
  const place = parseJson(text);
  const isPlace = typeof place === 'object' && place !== null && Object.keys(place).length > 0;
  return isPlace ? (place as SitePlaceDesc) : undefined;
};

/** Only what the user changed replaces the job's fields. */
export const editOf = (job: Job, changes: Partial<JobEdit>): JobEdit => ({
  techChosen: 0,
  newNote: job.sched_note ?? '',
  siteAddress: job.site_location ?? '',
  siteAddressDesc: placeIn(job.site_location_desc),
  sitePic: job.site_in_charge ?? '',
  siteContact: job.site_in_charge_contact ?? '',
  ...changes,
});

/** The user who edits a job becomes responsible for it. An empty note keeps the old one. */
export const editedForm = (job: Job, changes: Partial<JobEdit>, me: number) => {
  const edit = editOf(job, changes);
  return {
    id: job.id,
    cust_code: job.cust_code,
    salesperson_id: me,
    tech_assignee: me,
    tech_assigned: edit.techChosen || job.tech_assigned,
    created_by: job.created_by,
    updated_by: me,
    sched_datetime: edit.scheduleDate ? jobTime(edit.scheduleDate) : job.sched_datetime,
    sched_note: edit.newNote || job.sched_note,
    site_in_charge: edit.sitePic,
    site_in_charge_contact: edit.siteContact,
    site_location: edit.siteAddress,
    site_location_desc: JSON.stringify(edit.siteAddressDesc ?? {}),
  };
};

/** Reloads a job and the lists that contain it. */
export const refreshJob = (id: Job['id']): void => EventBus.emit(NEW_SCHED, { refresh: id });

/** Changes are sent in order, so that the office keeps the latest. */
const put = (fields: RestFields): Promise<boolean> => putJob(`job ${fields.id}`, fields);

const putAndRefresh = async (job: Job, fields: RestFields): Promise<boolean> => {
  const isTaken = await put(fields);
  if (isTaken) refreshJob(job.id);
  return isTaken;
};

/**
 * The office gets the whole job, so everything but the changes must be as it has it now. 'gone' if it has
 * deleted the job.
 */
export const saveJob = async (
  { id }: Job,
  changes: Partial<JobEdit>,
  me: number,
): Promise<'saved' | 'failed' | 'gone'> => {
  const job = await loadJob(id);
  if (job?.active_status === 0) return 'gone';
  return job && (await putAndRefresh(job, editedForm(job, changes, me))) ? 'saved' : 'failed';
};

export const deleteJob = (job: Job): Promise<boolean> => putAndRefresh(job, { id: job.id, active_status: 0 });

/** Returns whether the office has the new time. */
export const moveJob = async ({ id }: Job, time: Date): Promise<boolean> => {
  const isTaken = await put({ id, sched_datetime: jobTime(time) });
  refreshJob(id);
  return isTaken;
};
