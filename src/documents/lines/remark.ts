import { parseJson } from '@/foundation/helper/parseJson';
import { inCapitals } from '@/foundation/helper/text';
import { flags } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import type { UdfFields } from '../fields/udf';

/** A line's remark: plain text, or the custom fields that were filled in. */

const fieldsText = (fields: readonly UdfFields[]): string =>
  fields.map(({ title, value }) => `${title}: ${value}`).join('\n');

/** Only prefilled remarks can be combined with custom fields; their text comes first. */
export const storedRemark = (remark: string, fields: readonly UdfFields[]): string => {
  if (fields.length === 0) return inCapitals(remark);
  const texts = [flags.app_remark_prefilled ? inCapitals(remark) : '', fieldsText(fields)];
  return JSON.stringify({ obj: fields, str: texts.filter(Boolean).join('\n') });
};

interface Remark {
  readonly text: string;
  readonly fields: readonly UdfFields[];
}

export const readRemark = (stored: string | null | undefined): Remark => {
  const parsed = parseJson(stored);
  const fields = isObject(parsed) && 'obj' in parsed ? parsed.obj : parsed;
  if (!Array.isArray(fields)) return { text: stored ?? '', fields: [] };
  const all = isObject(parsed) && 'str' in parsed ? String(parsed.str) : '';
  const own = fieldsText(fields);
  return { text: all.endsWith(`\n${own}`) ? all.slice(0, -own.length - 1) : '', fields };
};

/** The text for lists and receipts. */
export const remarkText = (stored: string | null | undefined): string => {
  const parsed = parseJson(stored);
  return isObject(parsed) && 'str' in parsed ? String(parsed.str) : (stored ?? '');
};
