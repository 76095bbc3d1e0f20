import { predicate_product, type SearchPreference } from '@/foundation/helper/search';
import type { Query } from '../engine/Query';
import { readPredicate } from '../query/predicate';
import type { CompanyStore, Tables } from '../schema/tables';

/**
 * The active products that the words find in the fields which the user searches, else in the name.
 * Screens narrow the answer further and read a part of it.
 */
export const productsFound = (
  db: CompanyStore,
  words: readonly string[],
  preference?: SearchPreference | null,
): Query<Tables, 'product_table'> => {
  const { predicate, args } = predicate_product(preference?.pref_list.length ? preference : null, words);
  return db
    .from('product_table')
    .where(readPredicate('product_table', predicate, args))
    .where({ product_status: 1 });
};
