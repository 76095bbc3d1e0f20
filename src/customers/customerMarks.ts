import { isSameCode } from '@/foundation/helper/isSameCode';
import { flags, isOn } from '@/foundation/state/flags';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { isEmpty, not } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { Schedule } from './customerPick';

/** Further details for the rows, read at once for all customers. */
interface CustomerMarks {
  /** All schedules of each customer who has an open one, by customer code. */
  readonly schedules: ReadonlyMap<string, readonly Schedule[]>;
  readonly lastVisits: ReadonlyMap<string, Date>;
  /** The codes of customers whose earlier documents can be copied. */
  readonly withDocuments: ReadonlySet<string>;
}

export const NO_MARKS: CustomerMarks = {
  schedules: new Map(),
  lastVisits: new Map(),
  withDocuments: new Set(),
};

const isOpen = ({ active_status, sched_status }: Schedule): boolean =>
  active_status === 1 && sched_status !== 1;

const readSchedules = (db: CompanyStore): CustomerMarks['schedules'] => {
  const customers = db
    .from('customer_table')
    .where(not(isEmpty('schedules')))
    .pick('cust_code', 'schedules');
  // A job that the office has moved to another customer is still linked to the former one.
  const isOf = (customer: string, code: string | null): boolean =>
    !code || isSameCode(code, customer) || isSameCode(presentCustomerCode(db, code), customer);
  const own = customers.map(({ cust_code, schedules }): [string, Schedule[]] => [
    cust_code,
    schedules.filter((schedule) => isOf(cust_code, schedule.cust_code)),
  ]);
  return new Map(own.filter(([, schedules]) => schedules.some(isOpen)));
};

const readLastVisits = (db: CompanyStore): CustomerMarks['lastVisits'] => {
  const visits = db.from('lastcheckin').pick('cust_code', 'updated_at');
  return new Map(
    visits.flatMap(({ cust_code, updated_at }) => (updated_at ? [[cust_code, updated_at]] : [])),
  );
};

/** Schedules and last visits are only needed to choose a customer for a visit. */
export const readMarks = (db: CompanyStore, isVisit: boolean): CustomerMarks => ({
  schedules: isVisit && isOn(flags.app_checkin_has_sched) ? readSchedules(db) : NO_MARKS.schedules,
  lastVisits: isVisit ? readLastVisits(db) : NO_MARKS.lastVisits,
  withDocuments: isOn(flags.app_last_doc)
    ? new Set(
        db
          .from('cust_doc_template')
          .distinct('cust_code')
          .pick('cust_code')
          .map(({ cust_code }) => cust_code),
      )
    : NO_MARKS.withDocuments,
});
