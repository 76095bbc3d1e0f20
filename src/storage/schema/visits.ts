/*
 * Declares the tables for visits made, the last visit per customer, planned visits and
 * appointments. Dates of a visit fall back to `LOADED` when no value is given, so code comparing
 * them must expect that time as well as real ones. `lastcheckin` holds the same moment as whole
 * seconds in `counter`, hence the division by 1000. In the schedule table, `sched_datetime` is
 * text, which the migration to version 51 fills from `sched_date` in local time.
 */
import { date, integer, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/**
 * Keyed by `check_in_id`, not by `random_id`. The spelling `longtitude` is part of the stored
 * field names.
 */
export const check_in_table = table('check_in_id', {
  random_id: text,
  check_in_id: text,
  check_in_date: date.or(LOADED),
  check_out_date: date.or(LOADED),
  check_in_update_date: date.or(LOADED),
  cust_id: integer,
  cust_code: text.maybe,
  cust_name: text,
  branch_code: text.maybe,
  branch_name: text.maybe,
  person_meet: text.maybe,
  remark1: text.maybe,
  remark2: text.maybe,
  remark3: text.maybe,
  check_in_location: text.maybe,
  check_out_location: text.maybe,
  latitude: real.maybe,
  longtitude: real.maybe,
  checkout_latitude: real.maybe,
  checkout_longtitude: real.maybe,
  salesperson_id: integer,
  status: integer.maybe,
  schedule: text.maybe,
  documents: texts,
  service_rating: text.maybe,
});

/** The last visit to each customer: the person met and the time. */
export const lastcheckin = table(
  'cust_code',
  {
    counter: integer.or(Math.floor(LOADED.getTime() / 1000)),
    cust_code: text,
    meeting_person: text,
    updated_at: date.maybe.or(LOADED),
  },
  { index: ['counter'] },
);

/** A planned visit or service job. */
export const customer_sched_table = table('unique_key', {
  id: integer.maybe,
  unique_key: text.maybe,
  cust_code: text.maybe,
  branch_code: text.maybe,
  salesperson_id: integer.maybe,
  period_start: date.maybe,
  period_end: date.maybe,
  sched_date: date.maybe,
  sched_datetime: text.maybe,
  sched_note: text.maybe,
  sched_status: integer.maybe,
  tech_assignee: integer.maybe,
  tech_assigned: integer.maybe,
  created_by: integer.maybe,
  updated_by: integer.maybe,
  site_in_charge: text.maybe,
  site_in_charge_contact: text.maybe,
  site_location: text.maybe,
  site_location_desc: text.maybe,
  active_status: integer.maybe,
  in_progress: integer.maybe,
  project_no: text.maybe,
  tags: text.maybe,
  updated_at: text.maybe,
});

/**
 * The spelling of this name is the stored one and is repeated in the list of version 47. Changing
 * it in one place only would leave that version without a declaration for the table.
 */
export const customer_appoinments = table('id', {
  id: text.maybe,
  cust_code: text.maybe,
  branch_code: text.maybe,
  appmnt_id: integer,
  appmnt_code: text,
  appmnt_date: date.maybe,
  appmnt_time: text.maybe,
  appmnt_duration: text.maybe,
  appmnt_status: integer,
  active_status: integer,
  updated_by: text.maybe,
});
