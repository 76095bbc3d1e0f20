import type { UdfFields } from '@/documents/fields/udf';
import type { OrderListObj } from '@/documents/records';
import { replaceInfinite, textOf } from '@/foundation/helper/text';
import type { Content } from './html';
import type { Values } from './template';

/** The custom fields of a document in the office's template. */

export const fieldsOf = ({ udf_fields }: OrderListObj): readonly UdfFields[] =>
  Array.isArray(udf_fields) ? udf_fields : [];

/** The text of the template in whose place the field's value goes, as the office set it. */
export const placeOf = ({ item }: UdfFields): string => textOf((item as { pdf?: unknown } | undefined)?.pdf);

const keyFor = (place: number): string => `{${place}}`;

/** Puts a placeholder where a field has a text of its own to replace, and takes out what the office doesn't want. */
export const withOwnPlaces = (
  template: string,
  fields: readonly UdfFields[],
  unwanted: readonly unknown[],
): string => {
  const prepared = fields.reduce(
    (text, field, place) =>
      placeOf(field) ? replaceInfinite(text, placeOf(field), `@${keyFor(place)}`) : text,
    template,
  );
  return unwanted.reduce<string>((text, pattern) => replaceInfinite(text, textOf(pattern), ''), prepared);
};

export const fieldValues = (fields: readonly UdfFields[]): Values =>
  new Map(
    fields.map((field, place): [string, Content] =>
      placeOf(field) ? [keyFor(place), field.value] : [field.code, field.value],
    ),
  );
