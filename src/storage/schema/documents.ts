import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** A line of the document being entered. */
export const order_cart_table = table(
  'cart_id',
  {
    cart_id: integer,
    cust_code: text.maybe,
    random_id: integer,
    salesperson_id: integer,
    salesperson_remark: text.maybe,
    product_name: text.maybe,
    product_code: text.maybe,
    product_remark: text.maybe,
    product_desc: text.maybe,
    quantity: real,
    unit_price: real,
    unit_uom: text.maybe,
    discount_method: text.maybe,
    discount_1: real.maybe,
    discount_2: real.maybe,
    discount_3: real.maybe,
    sub_total: real,
    isPackage: boolean.maybe.or(false),
    hasFoc: boolean.maybe.or(false),
    parent: text.maybe.or(''),
    is_dob: boolean.maybe.or(false),
    is_exchange: boolean.maybe.or(false),
    is_return: boolean.maybe.or(false),
    return_item: text.maybe,
    doc_type: text.maybe,
    children: links('order_cart_child'),
    project_no: text.maybe,
    batch_no: text.maybe,
    serial_no: text.maybe,
    warehouse_code: text.maybe,
    mix_discount: text.maybe,
    attributes: links('cart_item_attributes'),
    unit_length: text.maybe,
    /** Quantity of the offer by which a customer took the goods; 0 if they were typed. */
    offer_quantity: real.maybe,
  },
  { index: [['doc_type', 'salesperson_id']] },
);

/** Part of a line: a product of a package or group, or a free item. */
export const order_cart_child = table(null, {
  child_name: text.maybe,
  child_code: text.maybe,
  child_desc: text.maybe,
  child_parent: text,
  child_remark: text.maybe,
  child_qty: real.maybe,
  child_unit_price: real.maybe,
  child_total: real.maybe,
  child_uom: text.maybe,
  child_cart_id: integer.maybe,
  child_disc_1: real.maybe,
  child_disc_2: real.maybe,
  child_disc_3: real.maybe,
  child_status: integer.maybe.or(0),
  child_mix_discount: text.maybe,
});

/** The quantity of a line in one size, colour and so on. */
export const cart_item_attributes = table('product_attribute_id', {
  product_attribute_id: text,
  product_code: text.maybe,
  attribute_name: text.maybe,
  attribute_value: text.maybe,
  attribute_quantity: real.maybe,
  salesperson_remark: text.maybe,
});

/** A saved document of any sales type. */
export const order_table = table('order_id', {
  random_id: text,
  order_id: text,
  order_date: text,
  order_remark: text,
  order_status: integer,
  order_reference: text.maybe,
  order_delivery_note: text.maybe,
  order_delivery_date: text.maybe,
  discount_method: text.maybe,
  total_discount: real.maybe,
  grand_total: real.maybe,
  grand_total_tax: real.maybe,
  salesperson_id: integer,
  cust_code: text.maybe,
  doc_type: text.maybe,
  consignment_type: integer.maybe,
  delivery_location: text.maybe,
  has_event_items: boolean.maybe.or(false),
  warehouse: links('client_warehouse'),
  udf_values: text.maybe,
  items: links('order_item_table'),
  event_items: links('bundle_event_cart'),
  log: links('order_log'),
  updated_at: date.or(LOADED),
  checkin: texts,
  sub_doc_type: text.maybe,
  ref_docs: texts,
  /** "C" if a customer ordered for themselves. */
  order_from: text.maybe,
  /** User name of that customer. */
  ordered_by: text.maybe,
  shippingfee: real.maybe,
  /** JSON fingerprints of what the document got from the one that it was made from, to detect manual changes. */
  made_content: text.maybe,
  /** JSON record of the products' tax rates, by code, from when they were added to the saved document. */
  tax_rates: text.maybe,
  /** JSON list of the companions that were sent separately. */
  sent_apart: text.maybe,
});

/**
 * A line of a saved document. Don't reorder its fields: the outbox compares fingerprints that depend on their
 * order.
 */
export const order_item_table = table(
  'order_item_id',
  {
    order_id: text,
    order_item_id: integer,
    product_name: text.maybe,
    product_code: text.maybe,
    product_remark: text.maybe,
    product_desc: text.maybe,
    salesperson_remark: text.maybe,
    quantity: real,
    unit_price: real.maybe,
    unit_uom: text,
    discount_method: text.maybe,
    discount_1: real.maybe,
    discount_2: real.maybe,
    discount_3: real.maybe,
    sub_total: real,
    parent: text.maybe.or(''),
    isPackage: boolean.maybe.or(false),
    children: links('order_cart_child'),
    hasFoc: boolean.maybe.or(false),
    log: links('order_item_log'),
    is_dob: boolean.maybe.or(false),
    is_exchange: boolean.maybe.or(false),
    is_return: boolean.maybe.or(false),
    return_item: text.maybe,
    status: integer,
    random: text,
    project_no: text.maybe,
    batch_no: text.maybe,
    serial_no: text.maybe,
    warehouse_code: text.maybe,
    mix_discount: text.maybe,
    attributes: links('cart_item_attributes'),
    unit_length: text.maybe,
  },
  { index: ['order_id'] },
);

/** A change of customer, total or type when a document was saved again. */
export const order_log = table('random_id', {
  random_id: text,
  cust_code: text.maybe,
  new_cust_code: text.maybe,
  grand_total: real.maybe,
  new_grand_total: real.maybe,
  doc_type: text.maybe,
  new_doc_type: text.maybe,
});

/** A change of quantity, unit or total of a line. The new line inherits the log. */
export const order_item_log = table('random_id', {
  random_id: text,
  order_id: text.maybe,
  quantity: real.maybe,
  new_quantity: real.maybe,
  unit_uom: text.maybe,
  new_unit_uom: text.maybe,
  sub_total: real.maybe,
  new_sub_total: real.maybe,
  status: integer.maybe,
});

/** The customer branch and the position recorded with a document. */
export const branch_order = table('order_id', {
  order_id: text.maybe,
  order_type: text,
  salesperson_id: integer,
  branch_id: integer.maybe,
  latitude: real.maybe,
  longitude: real.maybe,
});

/** Document counters per login, and the device's part of document numbers. */
export const doc_id = table('loginId', {
  loginId: integer,
  device_token: text.maybe,
  server_device_id: text.maybe,
  doc_suffix: text.maybe,
  so_prefix: text.maybe,
  inv_prefix: text.maybe,
  cash_prefix: text.maybe,
  cn_prefix: text.maybe,
  co_prefix: text.maybe,
  qt_prefix: text.maybe,
  or_prefix: text.maybe,
  do_prefix: text.maybe,
});

export const printcount = table('random_id', {
  random_id: text,
  document_id: text,
  print_type: text,
  print_count: real,
});

/** A requested price below the product's minimum. */
export const minimum_price = table('m_random', {
  m_salesperson: integer,
  m_random: integer,
  m_productCode: text,
  m_minPrice: real,
  m_askingPrice: real,
  m_custId: integer.maybe,
  m_deviceToken: text.maybe,
  m_discount1: real.maybe,
  m_discount2: real.maybe,
  m_discount3: real.maybe,
  m_typeId: text.maybe,
  m_type: text.maybe,
  updated_at: date.maybe,
});
