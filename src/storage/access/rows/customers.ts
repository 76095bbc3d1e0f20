/*
 * Turns server records about customers into rows, mostly by copying fields as text or whole
 * numbers. The converters share no state and don't depend on each other, so they can run in any
 * order. Fields whose names differ between server and table are mapped one by one. Dates that
 * can't be read end as null or as a fixed placeholder, so that no invalid date reaches a row.
 */
import { toLocalDate, toLocalDateTime } from '@/foundation/helper/dates';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { randomId } from '@/foundation/helper/ids';
import { isDate } from '@/foundation/helper/readDate';
import { asText, type ServerRecord } from '../toRow';
import {
  type Column,
  code,
  dateOr,
  each,
  from,
  id,
  ifGiven,
  json,
  now,
  number,
  rowOf,
  text,
  whole,
  wholeOrOne,
} from './recordColumns';

/** Converts customers, branches, visits and files of the back office to rows. */

const agents: Column<string[]> = (record, name) => (entriesOf(record[name]) ?? []).map(asText);

/** Visits, appointments and files are stored with the full record of a customer. */
type NotListed = 'schedules' | 'attachments' | 'appointments';
/**
 * `customerRow` doesn't set these fields of the table. The record's `selling_price_type` is used,
 * but it is stored as `cust_price_tag`.
 */
type NotSent = 'currency' | 'currency_rate' | 'selling_price_type';

/**
 * Both `cust_id` and `cust_code` must be present, or the record is refused. `agents` is the one
 * field that is left as stored when the record doesn't mention it; if it is mentioned but holds no
 * list, the stored list becomes empty. Other texts that are missing are written as empty.
 */
export const customerRow = rowOf<'customer_table', NotListed | NotSent>({
  cust_id: id,
  cust_code: code,
  ...each(
    text,
    'created_date',
    'cust_company_name',
    'cust_incharge_person',
    'cust_reference',
    'cust_email',
    'cust_tel',
    'cust_fax',
    'cust_remark',
    'billing_city',
    'billing_state',
    'billing_zipcode',
    'billing_country',
    'shipping_city',
    'shipping_state',
    'shipping_zipcode',
    'shipping_country',
    'termcode',
  ),
  billing_addrress_one: from('billing_address1', text),
  billing_address_two: from('billing_address2', text),
  billing_address_three: from('billing_address3', text),
  billing_address_four: from('billing_address4', text),
  shipping_address_one: from('shipping_address1', text),
  shipping_address_two: from('shipping_address2', text),
  shipping_address_three: from('shipping_address3', text),
  shipping_address_four: from('shipping_address4', text),
  cust_price_tag: from('selling_price_type', text),
  ...each(number, 'current_balance', 'credit_limit', 'latitude', 'longitude'),
  customer_status: whole,
  agents: ifGiven(agents),
  updated_at: now,
});

/** A branch with a non-numeric id gets a random one. */
const branchId: Column<number> = (record, name) => (record[name] ? whole(record, name) || randomId() : 0);

/**
 * The code is required but the id isn't: a missing or empty id is stored as 0. The salesperson
 * comes from the server's `agent_id`.
 */
export const branchRow = rowOf<'customer_salesperson_branch'>({
  branch_id: branchId,
  branch_code: code,
  ...each(whole, 'cust_id', 'branch_active'),
  salesperson_id: from('agent_id', whole),
  ...each(
    text,
    'branch_name',
    'branch_attn',
    'branch_phone',
    'branch_fax',
    'branch_area',
    'branch_remark',
    'billing_address1',
    'billing_address2',
    'billing_address3',
    'billing_address4',
    'billing_state',
    'billing_postcode',
    'billing_country',
    'shipping_address1',
    'shipping_address2',
    'shipping_address3',
    'shipping_address4',
    'shipping_state',
    'shipping_postcode',
    'shipping_country',
  ),
  updated_at: now,
});

/**
 * A relation without a status counts as active.
 */
export const relationRow = rowOf<'salesperson_customer_table'>({
  salesperson_customer_id: code,
  ...each(whole, 'customer_id', 'salesperson_id'),
  active_status: wholeOrOne,
});

/** The stored placeholder for "no period". */
const NO_PERIOD = '2000-11-10';

/**
 * Reads either end of the period, depending on the column's name. With a start on the 3rd and no
 * readable end, both columns hold the 3rd, a period of one day. Without a readable start there is
 * no period, even if the end could be read, and both columns get the placeholder.
 */
const period: Column<Date> = (record, name) => {
  const start = toLocalDate(text(record, 'period_start'));
  const day = toLocalDate(text(record, name));
  if (!isDate(start)) return toLocalDate(NO_PERIOD);
  return isDate(day) ? day : start;
};

/** A visit in the customer download, which lacks the period and the location's description. */
const visitFields = {
  unique_key: code,
  ...each(
    whole,
    'id',
    'salesperson_id',
    'sched_status',
    'active_status',
    'tech_assignee',
    'tech_assigned',
    'created_by',
    'updated_by',
    'in_progress',
  ),
  ...each(
    text,
    'cust_code',
    'branch_code',
    'sched_datetime',
    'sched_note',
    'site_in_charge',
    'site_in_charge_contact',
    'site_location',
    'project_no',
    'updated_at',
  ),
  tags: json,
  // Derived from `sched_datetime`, whose text is stored unchanged beside it. A text that can't be
  // read gives null here but is still kept there.
  sched_date: (record: ServerRecord) => dateOr(toLocalDateTime(text(record, 'sched_datetime')), null),
};

/**
 * The three fields named in the type are left out instead of being filled with defaults, because
 * the source has no values for them.
 */
export const visitRow = rowOf<'customer_sched_table', 'period_start' | 'period_end' | 'site_location_desc'>(
  visitFields,
);

/**
 * Adds the three fields that `visitRow` omits. A new field that both downloads contain belongs in
 * `visitFields`, so that the two stay alike.
 */
export const scheduleRow = rowOf<'customer_sched_table'>({
  ...visitFields,
  site_location_desc: text,
  ...each(period, 'period_start', 'period_end'),
});

export const attachmentRow = rowOf<'customer_attachment_table'>({
  id: code,
  ...each(text, 'cust_code', 'content_type', 'link'),
  active_status: whole,
});

/**
 * `id` is the required key of the row; `appmnt_id` is a separate number, which may be missing.
 */
export const appointmentRow = rowOf<'customer_appoinments'>({
  id: code,
  ...each(text, 'cust_code', 'branch_code', 'appmnt_code', 'appmnt_time', 'appmnt_duration', 'updated_by'),
  ...each(whole, 'appmnt_id', 'appmnt_status', 'active_status'),
  // Null stands for a date that can't be read; the time is kept apart as text in `appmnt_time`.
  appmnt_date: (record, name) => dateOr(toLocalDateTime(text(record, name)), null),
});
