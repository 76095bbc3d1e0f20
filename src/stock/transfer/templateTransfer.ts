/*
 * Prepares cart lines from the products and quantities typed into a template, with unit and price
 * taken from each product's default price row. Nothing is saved or filtered here: zero quantities
 * pass through, and `addLines` drops them.
 */
import { sameAsAny } from '@/storage/engine/conditions';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import type { NewTransferLine } from './transferData';

/** Warehouse codes. */
export interface TemplateTransferMode {
  readonly fromWh: string;
  readonly toWh: string;
}

/** One line per product, in its default unit. */
export const linesFromTemplate = (
  db: CompanyStore,
  typed: readonly { readonly product: Product; readonly quantity: number }[],
  { fromWh, toWh }: TemplateTransferMode,
): NewTransferLine[] => {
  const codes = typed.map(({ product }) => product.product_code);
  const prices = db
    .from('product_uom_price_table')
    .where(sameAsAny('product_code', codes))
    .where({ product_default_price: 1 })
    .pick('product_code', 'product_uom', 'product_std_price');
  // Keyed in lower case, like the lookup below, so codes that differ only in case still match. If
  // a product has several default prices, the last one read is used.
  const usual = new Map(prices.map((price) => [price.product_code?.toLowerCase(), price]));
  return typed.map(({ product: { product_code, product_name, search_uom }, quantity }) => {
    // Without a default price the amount is 0. A unit that ends up as '' is later reported by
    // `transferFault` as `no_uom`.
    const price = usual.get(product_code.toLowerCase());
    return {
      product_code,
      product_name,
      from_location: fromWh,
      to_location: toWh,
      quantity,
      unit_uom: price?.product_uom ?? search_uom ?? '',
      unit_price: price?.product_std_price ?? 0,
    };
  });
};
