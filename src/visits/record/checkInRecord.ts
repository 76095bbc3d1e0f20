import { type Purpose, scheduleText, type VisitChoice } from '@/fieldwork/choice';
import type { Place, Visit } from '@/fieldwork/visit';
import { linesFrom, VISIT_LINE_NAMES, VISIT_LINES, type VisitTexts } from '@/fieldwork/visitForm';
import { EMPTY } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { parseJson } from '@/foundation/helper/parseJson';
import type { Draft, Row } from '@/storage/schema/tables';
import { remarkOf } from './visitFields';

/** A visit as it is stored and sent. */

export const VISIT_STATUS = {
  /** Its documents need it, but it lasts; no list shows it. */
  draft: 0,
  saved: 1,
} as const;

/** The app shows and compares minutes. */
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

/** As it stands now. */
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

/** What was planned for one customer is no purpose of a visit to another. */
const keptSchedule = (stored: Row<'check_in_table'>, { customer }: VisitChoice): string =>
  stored.cust_code === customer.cust_code ? (stored.schedule ?? EMPTY) : EMPTY;

/** What an edit changes; a visit keeps its purpose unless another one was picked. */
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

/** What was written about a stored visit. */
export const textsOf = (stored: Row<'check_in_table'>): VisitTexts => {
  const remark = parseJson(stored.remark3);
  const fields = Object(remark).obj;
  const hasFields = Array.isArray(fields);
  const lines = linesFrom(({ column }) => stored[column] ?? EMPTY);
  return hasFields ? { ...lines, optional: EMPTY, fields } : { ...lines, fields: [] };
};

/** The job that an edited visit is for; an appointment is none. */
export const jobOfVisit = (stored: Row<'check_in_table'>, choice: VisitChoice): Purpose | undefined => {
  if (choice.job) return choice.job;
  const purpose = Object(parseJson(keptSchedule(stored, choice))) as Purpose;
  return purpose.id && purpose.sched_datetime ? purpose : undefined;
};
