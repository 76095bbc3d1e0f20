/*
 * Decides which discontinued products of a download may be stored. It looks up the current product
 * for each of their codes and compares the ids.
 */
import { among } from '../../engine/conditions';
import type { CompanyStore } from '../../schema/tables';
import type { ServerRecord } from '../toRow';
import { trimmed, whole } from './recordColumns';

const codeOf = (product: ServerRecord): string => trimmed(product, 'product_code');
const idOf = (product: ServerRecord): number => whole(product, 'product_id');

/** Whether the back office has marked the product as discontinued. */
export const isFormer = (product: ServerRecord): boolean =>
  (product.product_status ?? '') !== '' && whole(product, 'product_status') !== 1;

/** Codes are reused: a discontinued product must not replace the current one with the same code. */
export const withoutReplaced = (db: CompanyStore, products: readonly ServerRecord[]): ServerRecord[] => {
  const codes = products.filter(isFormer).map(codeOf);
  if (codes.length === 0) return [...products];
  const stored = db.from('product_table').where(among('product_code', codes)).where({ product_status: 1 });
  // Later entries win in a Map, so a current product in this download takes precedence over the
  // stored one.
  const sold = new Map<string, number | null>([
    ...stored
      .pick('product_code', 'product_id')
      .map(({ product_code, product_id }) => [product_code, product_id] as const),
    ...products
      .filter((product) => !isFormer(product))
      .map((product) => [codeOf(product), idOf(product)] as const),
  ]);
  // If product 7 is the current one for a code, a discontinued product 5 is dropped, but 7 itself
  // passes, so that it can be marked as discontinued. Without a known current id, the product is
  // compared with itself and stays.
  return products.filter(
    (product) => !isFormer(product) || idOf(product) === (sold.get(codeOf(product)) || idOf(product)),
  );
};
