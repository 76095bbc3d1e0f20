/*
 * Converts a line's remark between its stored text and its parts. Custom fields are stored as JSON
 * that holds both the fields, for editing, and a ready text with one "title: value" per line, for
 * display; without fields the remark is stored as plain text.
 */
import type { UdfFields } from '@/documents/udf';
import { sp } from '@/foundation/helper/text';
import { isJSONparsable } from '@/foundation/helper/values';
import { isObject } from '@/foundation/TypeChecks';

/** A line's remark: plain text, or the custom fields that were filled in. */

export const storedRemark = (remark: string, fields: readonly UdfFields[]): string =>
  fields.length > 0
    ? JSON.stringify({ obj: fields, str: fields.map(({ title, value }) => `${title}: ${value}`).join('\n') })
    : sp(remark);

export interface Remark {
  readonly text: string;
  readonly fields: readonly UdfFields[];
}

export const readRemark = (stored: string | null | undefined): Remark => {
  const parsed = isJSONparsable(stored);
  // A bare array, without the surrounding object, is also read as fields. Any other JSON, such as
  // a remark "12", stays text.
  const fields = isObject(parsed) && 'obj' in parsed ? parsed.obj : parsed;
  return Array.isArray(fields) ? { text: '', fields } : { text: stored ?? '', fields: [] };
};

/** What lists and receipts show of it. */
export const remarkText = (stored: string | null | undefined): string => {
  const parsed = isJSONparsable(stored);
  return isObject(parsed) && 'str' in parsed ? String(parsed.str) : (stored ?? '');
};
