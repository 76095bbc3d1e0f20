/*
 * Builds a salesperson's agenda by joining customers, their appointments and branches into flat
 * entries. `readAgenda` first narrows the customers to those with appointments who are assigned to
 * the salesperson, then loads the needed branches in one query and creates an entry for each
 * usable appointment. `agendaByDay` sorts and groups the result once, so that a calendar can ask
 * for many days cheaply.
 */
import { readVisit } from '@/fieldwork/visit';
import { EMPTY } from '@/foundation/constants/values';
import { writeDate } from '@/foundation/helper/datePatterns';
import { toLocalDateTime } from '@/foundation/helper/dates';
import { among, isEmpty, not } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The appointments that the office made for a salesperson. */

type Branch = Row<'customer_salesperson_branch'>;

export interface AgendaEntry extends Omit<Row<'customer_appoinments'>, 'appmnt_date'> {
  /**
   * Never null here, because `readAgenda` skips appointments without a date.
   */
  readonly appmnt_date: Date;
  readonly appointment_exact_time: Date;
  /** Whether the current visit is at this customer. */
  readonly is_checked_in: boolean;
  readonly cust_id: number;
  readonly cust_code: string;
  readonly cust_company_name: string | null;
  /**
   * `EMPTY` if the appointment has no branch or its branch isn't stored. The address is then the
   * customer's.
   */
  readonly branch_id: number | typeof EMPTY;
  readonly branch_name: string;
  readonly billing_address1: string | null;
  readonly billing_address2: string | null;
  readonly billing_address3: string | null;
  readonly billing_address4: string | null;
  readonly billing_city: string | null;
  readonly billing_state: string | null;
  readonly billing_postcode: string | null;
  readonly billing_country: string | null;
}

/** A branch has its own address, but the city is only stored with the customer. */
const branchFields = (branch: Branch) => ({
  branch_id: branch.branch_id,
  branch_code: branch.branch_code,
  branch_name: branch.branch_name.replaceAll(`(${branch.branch_code})`, EMPTY).trim(),
  billing_address1: branch.billing_address1,
  billing_address2: branch.billing_address2,
  billing_address3: branch.billing_address3,
  billing_address4: branch.billing_address4,
  billing_state: branch.billing_state,
  billing_postcode: branch.billing_postcode,
  billing_country: branch.billing_country,
});

const timeOf = (day: Date, time: string | null): Date => {
  // For 5 March 2024 and '14:30' the text is '2024-03-05 14:30'. If the text gives no valid date,
  // the day itself is used, so that a malformed time doesn't bring NaN into the sorting.
  const exact = toLocalDateTime(`${writeDate(day, 'YYYY-MM-DD')} ${time ?? EMPTY}`);
  return Number.isNaN(exact.getTime()) ? day : exact;
};

/** Starts with the few customers who have appointments: checking ten thousand takes five times as long. */
const customersToVisit = (db: CompanyStore, salesperson_id: number): Row<'customer_table'>[] => {
  const booked = db
    .from('customer_table')
    .where({ customer_status: 1 })
    .where(not(isEmpty('appointments')))
    .all();
  const ids = booked.map(({ cust_id }) => cust_id);
  const relations = db
    .from('salesperson_customer_table')
    .where({ salesperson_id, active_status: 1 })
    .where(among('customer_id', ids))
    .pick('customer_id');
  const served = new Set(relations.map(({ customer_id }) => customer_id));
  // Filtering the customers, not the relations, keeps each customer once even if two relations
  // name the same one.
  return booked.filter(({ cust_id }) => served.has(cust_id));
};

export const readAgenda = (db: CompanyStore, owner: number): AgendaEntry[] => {
  const { startedAt, customer: visited } = readVisit(db, owner);
  const customers = customersToVisit(db, owner);
  // Appointments without a branch code add nothing, as `flatMap` flattens the empty list away.
  const codes = customers.flatMap(({ appointments }) =>
    appointments.flatMap(({ branch_code }) => branch_code || []),
  );
  const branches = new Map(
    db
      .from('customer_salesperson_branch')
      .where(among('branch_code', codes))
      .all()
      .map((branch) => [branch.branch_code, branch]),
  );
  return customers.flatMap((customer) =>
    customer.appointments.flatMap((appointment): AgendaEntry[] => {
      const { appmnt_date, active_status, branch_code } = appointment;
      // Without a date an entry fits on no day. Only an `active_status` of exactly 0 hides an
      // appointment; a null status still counts as active.
      if (!appmnt_date || active_status === 0) return [];
      const branch = branches.get(branch_code ?? EMPTY);
      // The order of the parts matters, as later ones win. The customer's fields replace those of
      // the appointment, and a found branch then replaces the whole address except the city. An
      // empty address line of the branch also replaces the customer's line, so the two addresses
      // don't mix. Without a branch, spreading `undefined` adds nothing.
      return [
        {
          ...appointment,
          appmnt_date,
          appointment_exact_time: timeOf(appmnt_date, appointment.appmnt_time),
          is_checked_in: startedAt !== undefined && visited.cust_code === customer.cust_code,
          cust_id: customer.cust_id,
          cust_code: customer.cust_code,
          cust_company_name: customer.cust_company_name,
          branch_id: EMPTY,
          branch_code: EMPTY,
          branch_name: EMPTY,
          billing_address1: customer.billing_addrress_one,
          billing_address2: customer.billing_address_two,
          billing_address3: customer.billing_address_three,
          billing_address4: customer.billing_address_four,
          billing_city: customer.billing_city,
          billing_state: customer.billing_state,
          billing_postcode: customer.billing_zipcode,
          billing_country: customer.billing_country,
          ...(branch && branchFields(branch)),
        },
      ];
    }),
  );
};

/**
 * Every status other than 0 counts as done, not just one particular value.
 */
export const isDone = ({ appmnt_status }: AgendaEntry): boolean => appmnt_status !== 0;

/** Returns a lookup of a day's appointments, earliest first. */
export const agendaByDay = (agenda: readonly AgendaEntry[]): ((day: Date) => readonly AgendaEntry[]) => {
  const days = new Map<string, AgendaEntry[]>();
  // Sorts a copy, because `sort` works in place and the agenda belongs to the caller.
  const inTurn = [...agenda].sort(
    (one, other) => one.appointment_exact_time.getTime() - other.appointment_exact_time.getTime(),
  );
  for (const entry of inTurn) {
    // The key is the local calendar day, so any time of day in `appmnt_date` or in the requested
    // date is ignored. Entries arrive sorted, which leaves each day's list sorted too.
    const day = entry.appmnt_date.toDateString();
    days.set(day, [...(days.get(day) ?? []), entry]);
  }
  // The lookup answers from the groups built above, so a changed agenda needs a new call of
  // `agendaByDay`. A day without appointments gives an empty list.
  return (day) => days.get(day.toDateString()) ?? [];
};

/** The address in one line, without empty parts. */
export const addressOf = (entry: AgendaEntry): string =>
  [
    entry.billing_address1,
    entry.billing_address2,
    entry.billing_address3,
    entry.billing_address4,
    entry.billing_city,
    entry.billing_state,
    entry.billing_postcode,
    entry.billing_country,
  ]
    .filter(Boolean)
    .join(' ');
