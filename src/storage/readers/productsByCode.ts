/*
 * Returns a lookup function over rows that have already been read, so calling it for each line of
 * a list costs no further queries.
 */
import { sameAsAny } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

/** Looks up many products with one query, ignoring case. */
export const productsByCode = (
  db: CompanyStore,
  codes: readonly string[],
): ((code: string) => Row<'product_table'> | undefined) => {
  const found = new Map<string, Row<'product_table'>>();
  for (const row of db.from('product_table').where(sameAsAny('product_code', codes)).all()) {
    const code = row.product_code.toLowerCase();
    // If stored codes differ only in case, the first row read is kept.
    if (!found.has(code)) found.set(code, row);
  }
  return (code) => found.get(code.toLowerCase());
};
