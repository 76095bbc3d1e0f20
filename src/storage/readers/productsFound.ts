import { predicate_product, type SearchPreference } from '@/foundation/helper/search';
import type { Query } from '../engine/Query';
import { readPredicate } from '../query/predicate';
import { type CompanyStore, type Tables, tables } from '../schema/tables';

/** The stored selection may contain fields of another app version. */
const isField = (name: string): boolean => Object.hasOwn(tables.product_table.fields, name);

/** The selected fields, or the name if there are none. */
export const searchedFields = (chosen: readonly string[]): readonly string[] => {
  const fields = chosen.filter(isField);
  return fields.length > 0 ? fields : ['product_name'];
};

/**
 * Active products that match the words in the user's search fields, or in the name. Callers can add further
 * conditions.
 */
export const productsFound = (
  db: CompanyStore,
  words: readonly string[],
  preference?: SearchPreference | null,
): Query<Tables, 'product_table'> => {
  const pref_list = preference?.pref_list.filter(isField) ?? [];
  const searched = preference && pref_list.length > 0 ? { ...preference, pref_list } : null;
  const { predicate, args } = predicate_product(searched, words);
  return db
    .from('product_table')
    .where(readPredicate('product_table', predicate, args))
    .where({ product_status: 1 });
};
