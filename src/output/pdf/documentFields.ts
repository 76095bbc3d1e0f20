import type { UdfFields } from '@/documents/fields/udf';
import type { OrderListObj } from '@/documents/records';
import { replaceInfinite, textOf } from '@/foundation/helper/text';
import type { Content } from './html';
import type { Values } from './template';

/** A document's custom fields, in the back office's template. */

export const fieldsOf = ({ udf_fields }: OrderListObj): readonly UdfFields[] =>
  Array.isArray(udf_fields) ? udf_fields : [];

/** The text in the template that the field's value replaces, as configured in the back office. */
export const placeOf = ({ item }: UdfFields): string => textOf((item as { pdf?: unknown } | undefined)?.pdf);

const keyFor = (place: number): string => `{${place}}`;

/** Puts placeholders where fields replace a text of their own, and removes unwanted texts. */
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
