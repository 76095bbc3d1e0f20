import { parseJson } from '@/foundation/helper/parseJson';
import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

interface Goods {
  readonly code: string | null;
  /** The saved document that contains them. */
  readonly order_id?: string;
}

/** Returns the tax rate of goods in per cent; 0 if the product isn't stored. */
export type TaxRate = (goods: Goods) => number;

const rateTable = (rates: unknown): ReadonlyMap<string, number> => new Map(Object.entries(Object(rates)));

/**
 * Goods of a saved document keep the rate that they had when they were saved. `loaded` are the rates that were
 * read with a document, in case it has been sent and deleted since.
 */
export const taxRates = (db: CompanyStore, goods: readonly Goods[], loaded?: string | null): TaxRate => {
  const products = db
    .from('product_table')
    .where(among('product_code', [...new Set(goods.flatMap(({ code }) => code ?? []))]))
    .pick('product_code', 'sst_amount');
  const documents = db
    .from('order_table')
    .where(among('order_id', [...new Set(goods.flatMap(({ order_id }) => order_id ?? []))]))
    .pick('order_id', 'tax_rates');
  const present = new Map(products.map((row) => [row.product_code, row.sst_amount ?? 0]));
  const kept = new Map(documents.map((row) => [row.order_id, rateTable(parseJson(row.tax_rates))]));
  const gone = rateTable(parseJson(loaded));
  return ({ code, order_id }) =>
    code === null ? 0 : ((kept.get(order_id ?? '') ?? gone).get(code) ?? present.get(code) ?? 0);
};
