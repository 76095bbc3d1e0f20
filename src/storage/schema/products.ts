import { date, integer, links, real, table, text } from '../engine/fields';

/** Products, units, prices and categories. */

/** One row per product, keyed by the product code. */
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

/** An image of a product. */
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

/** One unit of measure of a product with its prices. */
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

/** A price for one customer, or for those whose `cust_price_tag` it names, from a quantity on and for a time. */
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

/** A copy of an active special price kept in a product's price_tags list, without dates, quantity or remark. */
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

/** At what price a salesperson last sold a product to a customer, by type of document. */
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

/** A purchase of a product from a supplier, from the purchase-price download. */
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

/** A size, colour … of a product, and how much there is of it. */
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

/** A serial number of a product in a warehouse. */
export const product_serial_no = table(
  'unique_key',
  {
    unique_key: text,
    product_code: text,
    serial_no: text,
    wh_code: text.maybe,
    batch_no: text.maybe,
    quantity: real.maybe,
    active_status: integer.maybe,
  },
  { index: ['serial_no', 'product_code'] },
);

/** A batch of a product in a warehouse. */
export const batch_info = table('id', {
  id: text,
  product_code: text,
  quantity: real.maybe,
  wh_code: text.maybe,
  batch_code: text.maybe,
  batch_desc: text.maybe,
  exp_date: text.maybe,
  mfg_date: text.maybe,
  remark_1: text.maybe,
  remark_2: text.maybe,
  active_status: integer.maybe,
  updated_at: text.maybe,
});

/** How much of a product is kept for a customer. */
export const customer_product = table('unq', {
  unq: text,
  cust_code: text,
  product_code: text,
  quantity: real,
  active_status: integer.maybe,
});

/** A product category; categories form a tree through parent_category_id. */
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

/** A project that document lines and schedules can refer to (project_no). */
export const project_info = table('project_code', {
  project_code: text,
  project_desc: text.maybe,
  project_value: real.maybe,
  project_cost: real.maybe,
  project_status: real.maybe,
  project_details: text.maybe,
});
