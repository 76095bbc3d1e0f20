import { groupsOf, missingGroups, type UdfFields, type UdfGroup } from '@/documents/fields/udf';
import { EMPTY, UDF_INPUT } from '@/foundation/constants/values';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { flags } from '@/foundation/state/flags';
import { holds } from '@/products/pricing/formula';

/** The company's custom fields for visits. */

/** 'one text' if the company has no custom fields, `undefined` if it wants no text either. */
type ExtraFields = readonly UdfGroup[] | 'one text' | undefined;

export const askedOnVisits = (setting: unknown = flags.app_checkin_udf): ExtraFields => {
  if (setting === undefined) return undefined;
  return entriesOf(setting) ? groupsOf(setting, EMPTY) : 'one text';
};

/** The values that formulas can refer to: a text by its option, a choice by its group. */
const valuesOf = (fields: readonly UdfFields[]): Readonly<Record<string, string>> =>
  Object.fromEntries(
    fields.map(({ code, type, item, value }) => [type === UDF_INPUT ? (item?.value ?? code) : code, value]),
  );

/** Required fields that are empty or too short. */
export const missingFields = (asked: ExtraFields, fields: readonly UdfFields[]): readonly UdfGroup[] => {
  if (!Array.isArray(asked)) return [];
  const values = valuesOf(fields);
  return missingGroups(asked as readonly UdfGroup[], fields, ({ formula }) =>
    formula ? holds(String(formula), values) : false,
  );
};

/** The stored and sent format: the fields as JSON, with a readable line for each. */
export const remarkOf = (fields: readonly UdfFields[], optional: string): string => {
  if (fields.length === 0) return optional.toUpperCase();
  const str = fields.map(({ title, value }) => `${title}: ${value}`).join('\n');
  return JSON.stringify({ obj: fields, str });
};
