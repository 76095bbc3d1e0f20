/*
 * Collects the codes of the printed lines and their children, reads those products in one query
 * and returns copies whose `sst_amount` is the rate that holds for the document. Codes without a
 * stored product have no entry in the map, so callers must expect `undefined`.
 */
import { among } from '@/storage/engine/conditions';
import { taxRates } from '@/storage/readers/taxRates';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { PrintedDocument } from './printedDocument';

/** The products of a document by code, at the tax rates of the document. */
export const printedProducts = (
  db: CompanyStore,
  { document: { order_id, tax_rates }, lines }: PrintedDocument,
): ReadonlyMap<string, Row<'product_table'>> => {
  const codes = lines.flatMap((line) => [
    line.product_code,
    ...line.children.map((child) => child.child_code),
  ]);
  // Lines without a code are dropped, and goods that occur on several lines are asked for once.
  const products = db
    .from('product_table')
    .where(among('product_code', [...new Set(codes.flatMap((code) => code ?? []))]))
    .all();
  const goodsOf = ({ product_code: code }: Row<'product_table'>) => ({ code, order_id });
  const rateOf = taxRates(db, products.map(goodsOf), tax_rates);
  return new Map(
    products.map((product) => [product.product_code, { ...product, sst_amount: rateOf(goodsOf(product)) }]),
  );
};
