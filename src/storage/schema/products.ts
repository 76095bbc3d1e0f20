/*
 * Describes the product catalogue in the local store: products, their pictures, units with prices,
 * variants and the category tree. Other rows refer to a product in two ways: pictures hold its
 * `product_id`, whereas unit prices and variants hold its `product_code`. Variants, warehouse
 * stock, price tags and serial numbers are reached through links from the product row. Pictures
 * and unit prices aren't linked there, so they are looked up by their own indexed column.
 */
import { date, integer, links, real, table, text } from '../engine/fields';

/**
 * A product, keyed by its code. `product_id` may be null, and pictures can't be matched to such a
 * product because they refer to it by id alone. Each link names its table as text, so renaming a
 * linked table means changing the name here too. If they aren't given, `price_adjustable` is 1,
 * `is_replacement` and `sst_amount` are 0, and `product_udf` is an empty text.
 */
export const product_table = table(
  'product_code',
  {
    product_id: integer.maybe,
    product_code: text,
    product_name: text.maybe,
    product_desc: text.maybe,
    product_remark: text.maybe,
    product_promo: text.maybe,
    sequence_no: integer.maybe,
    product_status: integer.maybe,
    QR_code: text.maybe,
    product_current_quantity: real.maybe,
    product_available_quantity: real.maybe,
    product_virtual_quantity: real.maybe,
    outstanding_so_quantity: real.maybe,
    product_cost_price: real.maybe,
    category_id: integer.maybe,
    product_group_id: integer.maybe,
    search_free_text: text.maybe,
    search_price: real.maybe,
    search_uom: text.maybe,
    search_min_price: real.maybe,
    search_def_image: text.maybe,
    search_def_image_web: text.maybe,
    price_adjustable: integer.maybe.or(1),
    attributes: links('product_attributes'),
    wh_stock: links('warehouse_stock'),
    customer_qty: links('customer_product'),
    price_tags: links('product_special_price_portable'),
    serial_no: links('product_serial_no'),
    is_replacement: integer.maybe.or(0),
    sst_amount: real.maybe.or(0),
    product_udf: text.maybe.or(''),
    updated_at: date,
  },
  {
    search: ['product_code', 'product_name', 'product_desc', 'product_remark', 'search_free_text'],
    index: ['~product_code', 'product_id', 'QR_code', 'product_group_id', 'category_id'],
  },
);

/**
 * A picture of a product. The key is the picture's own id, so one product can have several.
 */
export const product_image_table = table(
  'product_image_id',
  {
    product_image_id: integer,
    product_id: integer,
    image_url: text.maybe,
    image_url_web: text.maybe,
    sequence_no: integer.maybe,
    product_default_image: integer.maybe,
    product_image_created_date: text.maybe,
    active_status: integer.maybe,
  },
  { index: ['product_id'] },
);

/** A unit of a product with its prices. */
export const product_uom_price_table = table(
  'product_uom_price_id',
  {
    product_uom_price_id: integer,
    product_code: text.maybe,
    product_uom: text.maybe,
    product_uom_rate: real,
    product_std_price: real,
    product_min_price: real,
    product_default_price: real.maybe,
    QR_code: text.maybe,
    updated_at: date,
    active_status: integer,
  },
  { index: ['~product_code', 'QR_code'] },
);

/** A size, colour or similar variant of a product, with its stock. */
export const product_attributes = table('unique_id', {
  unique_id: text,
  product_attribute_id: real,
  product_code: text.maybe,
  attribute_name: text.maybe,
  attribute_value: text.maybe,
  available_qty: real.maybe,
  sequence_no: integer.maybe,
  active_status: integer.maybe,
});

/** Categories form a tree through `parent_category_id`. */
export const category_table = table('category_id', {
  category_id: integer,
  categoryIdentifierId: text.maybe,
  category_name: text.maybe,
  parent_category_id: integer,
  sequence_no: integer,
  category_status: integer,
  category_image_url: text.maybe,
  updated_at: date,
});
