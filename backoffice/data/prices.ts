/*
 * Derives special prices from the base price of the products and writes them as rows for the price
 * table. One helper turns a short tag into a full row with defaults, and the main function decides
 * by position in the product list which tags a product gets. The filter at the end relies on those
 * defaults to recognise plain prices, so the two must change together.
 */
import { day } from './clock';
import type { Source } from './sources';
import type { Row } from './table';

/** Special prices by price category, customer, quantity and period. */

interface Tag {
  /**
   * Category and customer become empty text if left out. The rows made below set one of the two.
   */
  category?: string;
  customer?: string;
  price: number;
  /**
   * The minimum quantity, 1 if left out.
   */
  from?: number;
  discount?: number;
  start?: string;
  end?: string;
  remark: string;
}

/**
 * Quantity 1 and an empty start date mark a price without conditions. The price becomes text with
 * two decimals, so 8.6 is stored as "8.60".
 */
export const specialPriceRow = (source: Source, id: number, tag: Tag): Row => ({
  product_price_id: id,
  product_code: source.code,
  price_cat: tag.category ?? '',
  cust_code: tag.customer ?? '',
  product_price: tag.price.toFixed(2),
  disc_1: tag.discount ?? 0,
  disc_2: 0,
  disc_3: 0,
  product_uom: source.unit,
  mix_discount: '',
  active_status: 1,
  quantity: tag.from ?? 1,
  date_from: tag.start ?? '',
  date_to: tag.end ?? '',
  price_remark: tag.remark,
});

/** Tiered wholesale prices, a restaurant price, a current and an expired offer, and customer prices. */
export function specialPrices(sources: Source[], customers: Row[], groups: Source[] = []): Row[] {
  const rows: Row[] = [];
  // The id is computed before the row is added, so ids run on from 70001 in the order of the
  // calls.
  const add = (source: Source, tag: Tag) => rows.push(specialPriceRow(source, 70_001 + rows.length, tag));
  sources.forEach((source, place) => {
    const { price } = source;
    add(source, { category: 'WHOLESALE', price: price * 0.94, remark: 'Wholesale' });
    add(source, { category: 'WHOLESALE', price: price * 0.9, from: 12, remark: 'Wholesale from 12' });
    add(source, { category: 'WHOLESALE', price: price * 0.86, from: 48, remark: 'Wholesale from 48' });
    if (place % 2) add(source, { category: 'HORECA', price: price * 0.92, remark: 'Restaurants' });
    // Products at 1, 5, 9 and so on get a running offer, those at 3, 7, 11 an expired one, so no
    // product has both.
    if (place % 4 === 1) {
      const offer = { category: 'RETAIL', price: price * 0.88, start: day(-10), end: day(20) };
      add(source, { ...offer, remark: 'Offer of the month' });
    }
    if (place % 4 === 3) {
      const offer = { category: 'RETAIL', price: price * 0.7, start: day(-60), end: day(-30) };
      add(source, { ...offer, remark: 'Clearance' });
    }
    // Steps through the customers five at a time and wraps around: with 12 customers, the product
    // at place 3 gets customer 3. The list needs at least one customer.
    const customer = customers[(place * 5) % customers.length];
    add(source, { customer: String(customer?.cust_code), price: price * 0.91, remark: 'Agreed price' });
  });
  // Groups come last, so adding them leaves the ids of the product prices unchanged.
  for (const group of groups)
    add(group, { category: 'WHOLESALE', price: group.price * 0.93, remark: 'Assorted' });
  return rows;
}

/** Prices without a minimum quantity or period are part of the product. */
export const priceTags = (specials: Row[]) =>
  specials
    .filter((row) => row.quantity === 1 && row.date_from === '')
    .map(({ quantity, date_from, date_to, price_remark, ...tag }) => tag);
