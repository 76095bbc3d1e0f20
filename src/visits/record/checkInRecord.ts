import type { Place, Visit } from '@/fieldwork/visit';
import { type Purpose, scheduleText, type VisitChoice } from '@/fieldwork/visitChoice';
import { linesFrom, VISIT_LINE_NAMES, VISIT_LINES, type VisitTexts } from '@/fieldwork/visitForm';
import { EMPTY } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { parseJson } from '@/foundation/helper/parseJson';
import type { Draft, Row } from '@/storage/schema/tables';
import { remarkOf } from './visitFields';

export const VISIT_STATUS = {
  /** Still in progress: stored for its documents, but not listed. */
  draft: 0,
  saved: 1,
} as const;

/** The app shows and compares times by the minute. */
const toMinute = (date: Date): Date => new Date(Math.floor(date.getTime() / 60_000) * 60_000);

const choiceFields = ({ customer }: VisitChoice): Draft<'check_in_table'> => ({
  cust_id: Number(customer.cust_id) || 0,
  cust_code: customer.cust_code,
  cust_name: customer.cust_name,
  branch_code: customer.branch_code,
  branch_name: customer.branch_name,
});

const textFields = (texts: VisitTexts): Draft<'check_in_table'> => ({
  ...Object.fromEntries(VISIT_LINE_NAMES.map((name) => [VISIT_LINES[name].column, texts[name]])),
  remark3: remarkOf(texts.fields, texts.optional),
});

interface Ending {
  readonly id: string;
  readonly salesperson: number;
  readonly here: Place;
  readonly status: number;
}

/** The record of the current visit. */
export const newRecord = (
  visit: Visit,
  { id, salesperson, here, status }: Ending,
): Draft<'check_in_table'> => {
  const now = toMinute(new Date());
  return {
    random_id: String(randomId()),
    check_in_id: id,
    check_in_date: visit.startedAt ?? now,
    check_out_date: now,
    check_in_update_date: now,
    ...choiceFields(visit),
    ...textFields(visit.texts),
    latitude: visit.start.latitude,
    longtitude: visit.start.longitude,
    checkout_latitude: here.latitude,
    checkout_longtitude: here.longitude,
    check_in_location: visit.start.name,
    check_out_location: here.name,
    salesperson_id: salesperson,
    schedule: scheduleText(visit),
    status,
  };
};

/** A schedule belongs to one customer, so it is dropped when the customer changes. */
const keptSchedule = (stored: Row<'check_in_table'>, { customer }: VisitChoice): string =>
  stored.cust_code === customer.cust_code ? (stored.schedule ?? EMPTY) : EMPTY;

/** The fields that an edit changes. The visit keeps its schedule unless another one was picked. */
export const editedFields = (
  stored: Row<'check_in_table'>,
  choice: VisitChoice,
  texts: VisitTexts,
): Draft<'check_in_table'> => ({
  check_in_update_date: toMinute(new Date()),
  ...choiceFields(choice),
  ...textFields(texts),
  schedule: scheduleText(choice) || keptSchedule(stored, choice),
  status: VISIT_STATUS.saved,
});

/** The texts of a stored visit. */
export const textsOf = (stored: Row<'check_in_table'>): VisitTexts => {
  const remark = parseJson(stored.remark3);
  const fields = Object(remark).obj;
  const hasFields = Array.isArray(fields);
  const lines = linesFrom(({ column }) => stored[column] ?? EMPTY);
  return hasFields ? { ...lines, optional: EMPTY, fields } : { ...lines, fields: [] };
};

/** The job of an edited visit. Appointments don't count as jobs. */
export const jobOfVisit = (stored: Row<'check_in_table'>, choice: VisitChoice): Purpose | undefined => {
  if (choice.job) return choice.job;
  const purpose = Object(parseJson(keptSchedule(stored, choice))) as Purpose;
  return purpose.id && purpose.sched_datetime ? purpose : undefined;
};
