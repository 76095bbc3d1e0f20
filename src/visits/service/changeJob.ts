import { putJob } from '@/fieldwork/putJob';
import { NEW_SCHED } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import type { RestFields } from '@/server/rest/client';
import type { SitePlaceDesc } from '../schedules/placeDesc';
import type { Job } from './jobs';
import { jobTime } from './requestForm';

/** Changes of a job go to the office, which has the only true one; the phone then asks for it again. */

export interface JobEdit {
  /** Nothing: as it is; null: taken away here, which the office keeps as it is, too. */
  readonly scheduleDate?: Date | null;
  /** 0 while nobody else is chosen. */
  readonly techChosen: number;
  readonly newNote: string;
  readonly siteAddress: string;
  readonly siteAddressDesc?: SitePlaceDesc;
  readonly sitePic: string;
  readonly siteContact: string;
}

/** Whoever changes a job answers for it from then on. An emptied note keeps the old one. */
export const editedForm = (job: Job, edit: JobEdit, me: number) => ({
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
});

/** Loads a job again, and with it the lists in which it stands. */
export const refreshJob = (id: Job['id']): void => EventBus.emit(NEW_SCHED, { refresh: id });

/** One after the other: what was entered last has to be what the office keeps. */
const put = (fields: RestFields): Promise<boolean> => putJob(`job ${fields.id}`, fields);

const putAndRefresh = async (job: Job, fields: RestFields): Promise<boolean> => {
  const isTaken = await put(fields);
  if (isTaken) refreshJob(job.id);
  return isTaken;
};

export const saveJob = (job: Job, edit: JobEdit, me: number): Promise<boolean> =>
  putAndRefresh(job, editedForm(job, edit, me));

export const deleteJob = (job: Job): Promise<boolean> => putAndRefresh(job, { id: job.id, active_status: 0 });

export const moveJob = async ({ id }: Job, time: Date): Promise<void> => {
  await put({ id, sched_datetime: jobTime(time) });
  refreshJob(id);
};
