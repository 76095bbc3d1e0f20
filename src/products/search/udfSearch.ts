import { parseJson } from '@/foundation/helper/parseJson';
import { holdsWords } from '@/foundation/helper/search';
import type { FlagValue } from '@/foundation/state/flags';
import { isObject, isString } from '@/foundation/TypeChecks';
import { asText } from '@/storage/access/toRow';
import { officeFilter } from '@/storage/query/officeFilter';
import type { CompanyStore } from '@/storage/schema/tables';
import { inCategory, narrowedCodes } from './narrowing';
import type { PagedProducts } from './pagedProducts';
import { readInParts } from './readInParts';
import type { SearchSettings } from './searchSettings';

/** Searches user-defined fields, which products store as JSON. */

export interface UdfField {
  /** "outer->inner" refers to a value within an object, or within each object of a list. */
  readonly field: string;
  readonly name?: string;
  readonly type?: string;
  /** "linear" searches for the whole text instead of its words. */
  readonly procedure?: string;
  /** Other fields that can contain the same value. */
  readonly mirror?: string | readonly string[];
}

/** The search text or words for each field; empty to ignore the field. */
export type UdfValues = Readonly<Record<string, string | readonly string[]>>;

type Content = Readonly<Record<string, unknown>>;

const isField = (entry: unknown): entry is UdfField =>
  isObject(entry) && 'field' in entry && isString(entry.field) && entry.field !== '';

export const readUdfFields = (setting: FlagValue | undefined): UdfField[] =>
  Array.isArray(setting) ? setting.filter(isField) : [];

export const udfValue = ({ procedure }: UdfField, text: string): string | string[] => {
  if (text.trim() === '') return '';
  return procedure === 'linear' ? text : text.split(' ').filter(Boolean);
};

const mirrorsOf = ({ mirror }: UdfField): readonly string[] =>
  [mirror ?? []].flat().filter((field) => field !== '');

/** The mirror fields in the format of the server. */
export const udfMirrors = (fields: readonly UdfField[]): Record<string, unknown> =>
  Object.fromEntries(
    fields.flatMap((field) => (mirrorsOf(field).length ? [[field.field, field.mirror]] : [])),
  );

const isSame = (stored: unknown, sought: string): boolean =>
  String(stored) === sought || (typeof stored === 'number' && stored === Number(sought));

/**
 * Returns a test for a value in a field. Values within objects must match exactly, others must contain all
 * words.
 */
const fieldTest = (field: string, value: string | readonly string[]): ((content: Content) => boolean) => {
  const [outer = '', inner] = field.split('->');
  if (inner === undefined) {
    const matches = holdsWords([value].flat());
    return (content) => matches(asText(content[outer]));
  }
  const sought = [value].flat().join(' ');
  return (content) =>
    [content[outer]].flat().some((held) => isObject(held) && isSame((held as Content)[inner], sought));
};

/**
 * Returns a test for all searched values. A value that is found both in its field and in a mirror makes up
 * for a missing one.
 */
const udfTest = (fields: readonly UdfField[], values: UdfValues): ((content: Content) => boolean) => {
  const filled = fields.filter(({ field }) => (values[field]?.length ?? 0) > 0);
  const tests = filled.flatMap((field) => {
    const value = values[field.field] ?? '';
    const mirrors = mirrorsOf(field).map((mirror) => {
      const test = fieldTest(mirror, value);
      const [outer = ''] = mirror.split('->');
      return (content: Content) => Boolean(content[outer]) && test(content);
    });
    return [fieldTest(field.field, value), ...mirrors];
  });
  return (content) => filled.length > 0 && tests.filter((test) => test(content)).length >= filled.length;
};

const contentOf = (text: string | null): Content => {
  const content = parseJson(text);
  return isObject(content) ? (content as Content) : {};
};

export const searchByUdf = async (
  db: CompanyStore,
  settings: SearchSettings,
  values: UdfValues,
): Promise<PagedProducts> => {
  const active = inCategory(db.from('product_table').where({ product_status: 1 }), settings);
  const allowed = active.where(...officeFilter('product_table', settings.filter));
  const matches = udfTest(settings.udfFields, values);
  const found = await readInParts(allowed, ['product_code', 'search_free_text'], (product) =>
    matches(contentOf(product.search_free_text)) ? [product.product_code] : [],
  );
  return narrowedCodes(db, found.flat(), settings);
};
