import { KEY_CHECKIN_ID, KEY_CHECKIN_UDF_INPUT } from '@/foundation/constants/keys';
import { ADD_CHECK_IN, EMPTY } from '@/foundation/constants/values';
import { writeDate } from '@/foundation/helper/datePatterns';
import { checkInId } from '@/foundation/helper/ids';
import { parseJson } from '@/foundation/helper/parseJson';
import { prefTexts, storeRows } from '@/storage/access/preferenceRows';
import { reservedNumber } from '@/storage/access/reservedNumber';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { readChoice, type VisitChoice } from './visitChoice';
import { linesFrom, VISIT_LINES, type VisitLineName, type VisitTexts } from './visitForm';
import { FORM, START } from './visitKeys';

/** The visit that a salesperson is making or preparing. It is stored, so that it survives an app restart. */

/** A position and its name. Unknown coordinates are 0. */
export interface Place {
  readonly latitude: number;
  readonly longitude: number;
  readonly name: string;
}

export const NOWHERE: Place = { latitude: 0, longitude: 0, name: EMPTY };

export interface Visit extends VisitChoice {
  /** `undefined` before check-in. */
  readonly startedAt?: Date;
  readonly start: Place;
  readonly texts: VisitTexts;
}

const TIME = 'DD-MM-YYYY HH:mm';

/** Parses local time. */
const timeIn = (text: string): Date | undefined => {
  const [day, month = 1, year = Number.NaN, hour, minute] = text.match(/\d+/g)?.map(Number) ?? [];
  const time = new Date(year, month - 1, day, hour, minute);
  return Number.isNaN(time.getTime()) ? undefined : time;
};

export const readVisit = (db: CompanyStore, owner = activeSalesperson()): Visit => {
  const values = prefTexts(db, owner, [...Object.values(START), ...FORM]);
  const text = (key: string): string => values[key] ?? EMPTY;
  const fields = parseJson(values[KEY_CHECKIN_UDF_INPUT]);
  return {
    ...readChoice(db, owner, ADD_CHECK_IN),
    startedAt: timeIn(text(START.time)),
    start: {
      latitude: Number(text(START.latitude)) || 0,
      longitude: Number(text(START.longitude)) || 0,
      name: text(START.place),
    },
    texts: {
      ...linesFrom(({ preference }) => text(preference)),
      fields: Array.isArray(fields) ? fields : [],
    },
  };
};

/** The current visit's id, created on first use. */
export const visitId = (db: CompanyStore, owner = activeSalesperson()): string =>
  reservedNumber(db, owner, KEY_CHECKIN_ID, () => checkInId(owner), 'check_in_table');

const storeValues = (db: CompanyStore, owner: number, values: Readonly<Record<string, string>>): void => {
  storeRows(
    db,
    owner,
    Object.entries(values).map(([pref_key, pref_name]) => ({ pref_key, pref_name })),
  );
};

export const writeTexts = (
  db: CompanyStore,
  { fields, ...texts }: Partial<VisitTexts>,
  owner = activeSalesperson(),
): void => {
  const named = Object.entries(texts).map(([name, text]) => [
    VISIT_LINES[name as VisitLineName].preference,
    text,
  ]);
  storeValues(db, owner, {
    ...Object.fromEntries(named),
    ...(fields && { [KEY_CHECKIN_UDF_INPUT]: JSON.stringify(fields) }),
  });
};

export const writeStart = (db: CompanyStore, owner: number, place: Place, startedAt?: Date): void =>
  storeValues(db, owner, {
    ...(startedAt && { [START.time]: writeDate(startedAt, TIME) }),
    [START.latitude]: String(place.latitude),
    [START.longitude]: String(place.longitude),
    [START.place]: place.name,
  });
