import type { UdfFields } from '@/documents/fields/udf';
import * as keys from '@/foundation/constants/keys';
import type { IconName } from '@/foundation/iconNames';
import type { TextKey } from '@/foundation/texts/UiTexts';
import type { FieldOf, Row } from '@/storage/schema/tables';

/** The texts that the user enters for a visit. */
export interface VisitTexts {
  readonly person: string;
  readonly remark: string;
  readonly phone: string;
  readonly optional: string;
  /** The company's custom fields. */
  readonly fields: readonly UdfFields[];
}

export type VisitLineName = Exclude<keyof VisitTexts, 'fields'>;

type Visit = Row<'check_in_table'>;
type TextColumn = {
  [F in FieldOf<'check_in_table'>]: string extends Visit[F] ? F : never;
}[FieldOf<'check_in_table'>];

interface VisitLine {
  /** The preference that holds the text until the visit is saved. */
  readonly preference: string;
  /** The column of the saved visit; the office receives it under the same name. */
  readonly column: TextColumn;
  readonly icon: IconName;
  readonly title: TextKey;
  /** The field of the planned job that is offered as text. */
  readonly suggestion?: string;
}

/** The lines of the form in display order, with the places where each is stored. */
export const VISIT_LINES: Readonly<Record<VisitLineName, VisitLine>> = {
  person: {
    preference: keys.KEY_CHECKIN_PERSON,
    column: 'person_meet',
    icon: 'people',
    title: 'person_to_meet',
    suggestion: 'site_in_charge',
  },
  remark: {
    preference: keys.KEY_CHECIN_SUMMARY,
    column: 'remark1',
    icon: 'description',
    title: 'remark',
  },
  phone: {
    preference: keys.KEY_CHECKIN_OPT_1,
    column: 'remark2',
    icon: 'phone',
    title: 'phone',
    suggestion: 'site_in_charge_contact',
  },
  // Replaced by the company's custom fields, if there are any.
  optional: {
    preference: keys.KEY_CHECKIN_OPT_2,
    column: 'remark3',
    icon: 'add',
    title: 'optional',
  },
};

export const VISIT_LINE_NAMES = Object.keys(VISIT_LINES) as VisitLineName[];

export const linesFrom = (read: (line: VisitLine) => string): Readonly<Record<VisitLineName, string>> =>
  Object.fromEntries(VISIT_LINE_NAMES.map((name) => [name, read(VISIT_LINES[name])])) as Record<
    VisitLineName,
    string
  >;
