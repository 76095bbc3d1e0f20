import { among } from '../../engine/conditions';
import type { CompanyStore, Draft } from '../../schema/tables';
import { storeGood } from '../storeEach';
import { recordsOf, type ServerRecord } from '../toRow';
import { appointmentRow, attachmentRow, branchRow, customerRow, scheduleRow, visitRow } from './customers';
import { rows } from './recordColumns';

type Customer = Draft<'customer_table'>;

/** Job fields in a reply: all of them, or only those for planning a visit. */
const JOB_ROWS = { whole: rows(scheduleRow, 'unique_key'), planned: rows(visitRow, 'unique_key') };

type Jobs = keyof typeof JOB_ROWS;

const attachmentsOf = rows(attachmentRow, 'id');
const appointmentsOf = rows(appointmentRow, 'id');

const withLists = (record: ServerRecord, jobs: Jobs): Customer => {
  const attachments = attachmentsOf(record, 'attachments');
  return {
    ...customerRow(record),
    schedules: JOB_ROWS[jobs](record, 'schedule_list'),
    appointments: appointmentsOf(record, 'appointments'),
    // Servers omit files that haven't changed.
    ...(attachments.length > 0 && { attachments }),
  };
};

/**
 * Adds the new visits and appointments to the stored ones. Those are given by key only, which leaves their
 * fields unchanged.
 */
const joined = (db: CompanyStore, customers: readonly Customer[]): Customer[] => {
  const codes = customers.map(({ cust_code }) => cust_code ?? '');
  const stored = db
    .from('customer_table')
    .where(among('cust_code', codes))
    .pick('cust_code', 'schedules', 'appointments');
  const known = new Map(stored.map((customer) => [customer.cust_code, customer]));
  return customers.map((customer) => {
    const { schedules = [], appointments = [] } = known.get(customer.cust_code ?? '') ?? {};
    return {
      ...customer,
      schedules: [...schedules.map(({ unique_key }) => ({ unique_key })), ...(customer.schedules ?? [])],
      appointments: [...appointments.map(({ id }) => ({ id })), ...(customer.appointments ?? [])],
    };
  });
};

/** Stores customers with their branches, visits, files and appointments. Returns how many were stored. */
export const storeFullCustomers = (db: CompanyStore, records: readonly ServerRecord[], jobs: Jobs): number =>
  storeGood(
    db,
    records.filter((record) => record.cust_id),
    (part) => {
      const branches = part.flatMap((record) => recordsOf(record.branch_list));
      db.upsert(
        'customer_salesperson_branch',
        branches.filter((branch) => branch.branch_id && branch.branch_code).map(branchRow),
      );
      db.upsert(
        'customer_table',
        joined(
          db,
          part.map((record) => withLists(record, jobs)),
        ),
      );
    },
  );
