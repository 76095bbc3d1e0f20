/*
 * Each sale becomes a flat row that holds texts to display and values to copy into a new line.
 * `shownDiscount` reduces the list of discounts to one label and three numbers, and `shownRow`
 * spreads these over the row's fields. Server fields are spread last, so they win where names
 * coincide.
 */
import { withoutSign } from '@/foundation/helper/moneyTexts';
import type { EarlierSale } from '@/server/rest/replies';

/** Converts earlier sales from the server's format to that of the lists. */

type Discounts = EarlierSale['discount'];

interface ShownDiscount {
  readonly label: string | number;
  readonly type: string;
  readonly mix: string | number;
  /** Discounts for a new line that is filled from this sale. */
  readonly fill: readonly [number | string, number | string, number | string];
}

const shownDiscount = (discounts: Discounts): ShownDiscount => {
  const mixed = discounts.find((discount) => discount.type === 'mix');
  // A mix is a text such as "10%+2" that goes to `mix_discount` whole, so the three numeric
  // discounts stay 0.
  if (mixed) return { label: mixed.value, type: 'mix', mix: mixed.value, fill: [0, 0, 0] };
  const [first] = discounts;
  if (discounts.length === 1 && first) {
    const label = first.type === '$' ? withoutSign(first.value) : `${first.value}%`;
    return { label, type: first.type, mix: '', fill: [first.value, 0, 0] };
  }
  // Looks at the original place in the list: for 10%, $2 and 5% the fill is 10, 0, 5, while the
  // label skips the amount and reads "10%+5%". Without discounts the label is empty and the fill
  // is all 0.
  const percent = (place: number): number | string =>
    discounts[place]?.type === '%' ? discounts[place].value : 0;
  const parts = discounts.filter((discount) => discount.type === '%').map(({ value }) => `${value}%`);
  return { label: parts.join('+'), type: '%', mix: '', fill: [percent(0), percent(1), percent(2)] };
};

const shownRow = (row: EarlierSale) => {
  const discount = shownDiscount(row.discount || []);
  const price = withoutSign(row.unit_price);
  return {
    price,
    date: row.doc_date,
    uom_name: row.unit_uom,
    lastSelling_id: String(row.doc_code),
    lastSelling_price: price,
    lastSelling_uom: row.unit_uom,
    lastSelling_quantity: row.quantity,
    lastSelling_date: row.doc_date,
    lastSelling_discount: discount.label,
    lastSelling_total: withoutSign(row.sub_total),
    lastSelling_cust: row.cust_company_name,
    lastSelling_cust_code: row.cust_code,
    lastSelling_product_code: row.product_code,
    lastSelling_product: row.product_name,
    fill_remark: row.salesperson_remark,
    fill_discount1: discount.fill[0],
    fill_discount2: discount.fill[1],
    fill_discount3: discount.fill[2],
    discount_type: discount.type,
    mix_discount: discount.mix,
    ...row,
  };
};

export type PriceHistoryRow = ReturnType<typeof shownRow>;

/**
 * Accepts a missing reply as `false`, null or undefined and returns an empty list for it.
 */
export const newPriceHistoryObjToOld = (
  rows: readonly EarlierSale[] | false | null | undefined,
): PriceHistoryRow[] => (rows || []).map(shownRow);
