/*
 * Holds the database queries that price readers have in common, for unit prices, minimum prices,
 * special prices and the buyer's price category. They read active price rows only, and find codes
 * without regard to case.
 */
import { same, sameAsAny } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Row, Tables } from '../schema/tables';
import type { Buyer } from './specialPrice';

/** Shared queries of the price readers. */

export const unitPrices = (db: CompanyStore, productCode: string): Row<'product_uom_price_table'>[] =>
  db
    .from('product_uom_price_table')
    .where(same('product_code', productCode))
    .where({ active_status: 1 })
    .all();

/** Minimum prices by product code and unit. */
export const leastPrices = (
  db: CompanyStore,
  codes: readonly string[],
): ReadonlyMap<string, Readonly<Record<string, number>>> => {
  const rows = db
    .from('product_uom_price_table')
    .where(sameAsAny('product_code', codes))
    .where({ active_status: 1 })
    .pick('product_code', 'product_uom', 'product_min_price');
  const byCode = new Map<string, Record<string, number>>();
  for (const { product_code, product_uom, product_min_price } of rows) {
    const code = product_code ?? '';
    // Adds the unit to those already gathered for the code, so {PKT: 2} followed by CTN at 20
    // gives {PKT: 2, CTN: 20}. If a unit occurs twice, the later row wins. Keys keep their stored
    // spelling, and a missing minimum counts as 0.
    byCode.set(code, { ...byCode.get(code), [product_uom ?? '']: product_min_price ?? 0 });
  }
  return byCode;
};

/**
 * Returned as an open query so that callers can still sort it before reading.
 */
export const specialPrices = (
  db: CompanyStore,
  productCode: string,
): Query<Tables, 'product_special_price'> =>
  db.from('product_special_price').where(same('product_code', productCode)).where({ active_status: 1 });

export const buyerOf = (db: CompanyStore, customer: string): Buyer => {
  const [found] = db
    .from('customer_table')
    .where(same('cust_code', customer))
    .limit(1)
    .pick('cust_price_tag');
  // An unknown customer and one without a price tag both get the category "".
  return { customer, category: found?.cust_price_tag || '' };
};
