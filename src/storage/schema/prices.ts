import { date, integer, real, table, text } from '../engine/fields';

/**
 * A price for a customer, or for all whose `cust_price_tag` equals `price_cat`, above a quantity and within a
 * period.
 */
export const product_special_price = table(
  'product_price_id',
  {
    product_price_id: integer,
    product_code: text.maybe,
    price_cat: text.maybe,
    cust_code: text.maybe,
    product_price: real.maybe,
    disc_1: real,
    disc_2: real,
    disc_3: real,
    date_from: date.maybe,
    date_to: date.maybe,
    product_uom: text.maybe,
    quantity: real.maybe,
    price_remark: text.maybe,
    updated_at: date.maybe,
    active_status: integer,
    mix_discount: text,
  },
  { index: ['~product_code'] },
);

/** An active special price in a product's `price_tags`, without dates, quantity and remark. */
export const product_special_price_portable = table('product_price_id', {
  product_price_id: integer,
  product_code: text.maybe,
  price_cat: text.maybe,
  cust_code: text.maybe,
  product_price: real.maybe,
  disc_1: real,
  disc_2: real,
  disc_3: real,
  product_uom: text.maybe,
  active_status: integer,
  mix_discount: text,
});

/** The price at which a salesperson last sold a product to a customer, by document type. */
export const last_sellingprice_table = table(
  'last_selling_id',
  {
    last_selling_id: integer,
    salesperson_id: integer,
    product_id: integer,
    product_code: text.maybe,
    product_unit_price: real.maybe,
    uom_id: integer,
    unit_uom: text.maybe,
    cust_id: integer,
    cust_code: text.maybe,
    quantity: real,
    last_selling_date: text.maybe,
    discount_1: real.maybe,
    discount_2: real.maybe,
    discount_3: real.maybe,
    discount_method: text.maybe,
    sp_remark: text.maybe,
    doc_type: text.maybe,
  },
  { index: [['~cust_code', '~product_code'], '~product_code'] },
);

/** A purchase of a product from a supplier. */
export const product_purchase_price = table(
  'id',
  {
    id: integer,
    cust_company_name: text.maybe,
    cust_code: text.maybe,
    product_code: text.maybe,
    product_name: text.maybe,
    product_uom: text.maybe,
    quantity: real.maybe,
    unit_price: real.maybe,
    product_uom_rate: real.maybe,
    grand_total: real.maybe,
    purchase_date: date.maybe,
    active_status: integer.maybe,
  },
  { index: ['product_code'] },
);
