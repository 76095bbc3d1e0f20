/*
 * Turns the details of a stock template into lines to count, and narrows such lines to those that
 * match a search text.
 */
import { among } from '@/storage/engine/conditions';
import { holdsAll, wordsOf } from '@/storage/readers/wordSearch';
import type { CompanyStore } from '@/storage/schema/tables';
import type { Countable } from './DetailsItemRowStockTake';
import type { StockTemplate } from './useStockTemplates';

/** A template's products in order, without duplicates. Other kinds of lines have no product. */
export const readTemplateLines = (
  db: CompanyStore,
  { details }: Pick<StockTemplate, 'details'>,
): readonly Countable[] => {
  // Lines of other types are left out of the query but not out of the result.
  const codes = details.flatMap(({ dtl_type, dtl_code }) => (dtl_type === 'ITEMS' ? dtl_code : []));
  const rows = db.from('product_table').where(among('product_code', codes)).all();
  const products = new Map(rows.map((product) => [product.product_code, product]));
  // A Set keeps the place where a value was first added, so A, B, A becomes A, B.
  const listed = new Set(details.map(({ dtl_code }) => dtl_code));
  // A code that isn't in the product table stays in the list too, with an undefined product.
  return [...listed].map((code) => ({ code, product: products.get(code) }));
};

/** Lines whose code or name contains every word. */
export const foundLines = (lines: readonly Countable[], text: string): readonly Countable[] => {
  // The code and the name are tested separately. For a product AB-01 named Tea, "tea 01" finds
  // nothing, because neither of them holds both words.
  const matches = holdsAll(wordsOf(text));
  return lines.filter(({ code, product }) => matches(code) || (product && matches(product.product_name)));
};
