import { parseJson } from '@/foundation/helper/parseJson';
import { holdsWords } from '@/foundation/helper/search';
import type { FlagValue } from '@/foundation/state/flags';
import { isObject, isString } from '@/foundation/TypeChecks';
import { asText } from '@/storage/access/toRow';
import { officeFilter } from '@/storage/query/officeFilter';
import type { CompanyStore } from '@/storage/schema/tables';
import type { PagedProducts } from './found';
import { inCategory, narrowedCodes } from './narrowing';
import { readInParts } from './readInParts';
import type { SearchSettings } from './searchSettings';

/** The search by the company's own fields, which each product carries in a JSON text. */

export interface UdfField {
  /** "outer->inner" names a value within an object, or within each object of a list. */
  readonly field: string;
  readonly name?: string;
  readonly type?: string;
  /** "linear": the text is sought whole, not word by word. */
  readonly procedure?: string;
  /** Other fields where the same value may stand. */
  readonly mirror?: string | readonly string[];
}

/** What is sought in each field: a text, its words, or "" for nothing. */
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

/** As the server wants to be told. */
export const udfMirrors = (fields: readonly UdfField[]): Record<string, unknown> =>
  Object.fromEntries(
    fields.flatMap((field) => (mirrorsOf(field).length ? [[field.field, field.mirror]] : [])),
  );

const isSame = (stored: unknown, sought: string): boolean =>
  String(stored) === sought || (typeof stored === 'number' && stored === Number(sought));

/** Whether a field of a product has the value. Values within objects are compared whole, others by their words. */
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
 * Whether a product has all that is sought. A value that stands both in its field and in a mirror of it
 * makes up for another one that is missing.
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
