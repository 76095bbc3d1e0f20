/*
 * Converts products with their nested lists, and also prices, stock and pictures that come as
 * records of their own. Column lists that several converters need are defined once and spread into
 * each. Products have two converters: the full download fills in defaults for what is missing,
 * while an online search leaves many such fields as they are stored.
 */
import { randomId } from '@/foundation/helper/ids';
import { get_device_file_path } from '@/foundation/helper/paths';
import { asText, recordsOf, type ServerRecord } from '../toRow';
import {
  type Column,
  code,
  date,
  each,
  from,
  id,
  ifGiven,
  json,
  now,
  number,
  numberOr,
  rowOf,
  rows,
  text,
  trimmed,
  typed,
  whole,
  wholeOrOne,
} from './recordColumns';

/** Converts products and related records of the back office to rows. */

export const stockRow = rowOf<'warehouse_stock', 'mine_qty'>({
  ...each(text, 'uniqueCode', 'product_code', 'wh_code', 'wh_name', 'uom_name', 'item_location'),
  ...each(number, 'ready_st_qty', 'available_st_qty', 'po_st_qty', 'so_st_qty', 'cloud_qty'),
  active_status: whole,
});

/**
 * Joins the trimmed parts without a separator, with the warehouse twice: serial S1 of product P in
 * warehouse W and batch B gives S1WPWB. A change to the parts or their order would give the same
 * serial number a different key from the one already stored.
 */
const serialKey: Column<string> = (record) =>
  ['serial_no', 'wh_code', 'product_code', 'wh_code', 'batch_no']
    .map((name) => asText(record[name]).trim())
    .join('');

const serialRow = rowOf<'product_serial_no'>({
  unique_key: serialKey,
  ...each(text, 'product_code', 'serial_no', 'wh_code', 'batch_no'),
  quantity: from('qty', number),
  active_status: whole,
});

const attributeRow = rowOf<'product_attributes'>({
  ...each(text, 'unique_id', 'product_code', 'attribute_name', 'attribute_value'),
  ...each(number, 'product_attribute_id', 'available_qty'),
  ...each(whole, 'sequence_no', 'active_status'),
});

const reservedRow = rowOf<'customer_product'>({
  unq: from('uniqueCode', text),
  ...each(text, 'product_code', 'cust_code'),
  quantity: from('vip_qty', number),
  active_status: whole,
});

/**
 * Shared by the tags inside a product and the separate special prices, so a change here affects
 * both.
 */
const priceTag = {
  product_price_id: whole,
  ...each(trimmed, 'product_code', 'price_cat', 'cust_code'),
  ...each(number, 'product_price', 'disc_1', 'disc_2', 'disc_3'),
  ...each(text, 'product_uom', 'mix_discount'),
  active_status: whole,
};

const tagRow = rowOf<'product_special_price_portable'>(priceTag);

/**
 * A price without a quantity applies from 1. `updated_at` must be set at each conversion:
 * `renamedRows.ts` compares it with the time it noted for a renamed row to see whether the back
 * office has sent that row again.
 */
export const specialPriceRow = rowOf<'product_special_price'>({
  ...priceTag,
  price_remark: trimmed,
  quantity: numberOr(1),
  ...each(date, 'date_from', 'date_to'),
  updated_at: now,
});

/**
 * The id is required. `updated_at` serves the same comparison as in the special prices.
 */
export const unitPriceRow = rowOf<'product_uom_price_table'>({
  product_uom_price_id: id,
  ...each(trimmed, 'product_code', 'product_uom'),
  ...each(number, 'product_uom_rate', 'product_std_price', 'product_min_price'),
  ...each(whole, 'product_default_price', 'active_status'),
  QR_code: text,
  updated_at: now,
});

/** Pictures without a sequence number come last, in random order. */
const pictureOrder: Column<number> = (record, name) => whole(record, name) || randomId();

/**
 * A picture that doesn't say whether it is the default one is marked as default.
 */
const picture = {
  ...each(whole, 'product_image_id', 'product_id', 'active_status'),
  sequence_no: pictureOrder,
  product_default_image: wholeOrOne,
  product_image_created_date: text,
};

/**
 * For records that already hold both addresses, which are copied as they are.
 */
export const pictureRow = rowOf<'product_image_table'>({
  ...picture,
  ...each(text, 'image_url', 'image_url_web'),
});

/** A picture that isn't downloaded yet; `image_url` is its future path on the device. */
export const onlinePictureRow = rowOf<'product_image_table'>({
  ...picture,
  // Both columns read the server's `image_url`: this one turns it into a device path, the next
  // keeps the address from which the picture can be fetched.
  image_url: (record) => get_device_file_path(text(record, 'image_url')),
  image_url_web: from('image_url', text),
});

/**
 * Unlike `wholeOrOne`, this doesn't take a missing status for active; the value must be 1.
 */
const isActive = (entry: ServerRecord): boolean => whole(entry, 'active_status') === 1;

/**
 * Inactive tags are dropped before conversion, so the list stored with a product holds only those
 * in force.
 */
const activeTags: Column<ReturnType<typeof tagRow>[]> = (record, name) =>
  recordsOf(record[name]).filter(isActive).map(tagRow);

/**
 * Common to both product converters, which spread it first so that their own columns of the same
 * name override it. The code is required, but a missing `product_id` leaves the stored one in
 * place.
 */
const product = {
  product_id: ifGiven(whole),
  product_code: code,
  ...each(typed, 'product_name', 'product_desc', 'product_remark'),
  ...each(whole, 'sequence_no', 'product_status', 'category_id', 'product_group_id', 'is_replacement'),
  ...each(
    number,
    'product_current_quantity',
    'product_available_quantity',
    'product_virtual_quantity',
    'outstanding_so_quantity',
    'product_cost_price',
    'sst_amount',
  ),
  ...each(text, 'product_promo', 'search_def_image_web'),
  QR_code: trimmed,
  search_free_text: from('search_filter', json),
  updated_at: now,
};

/**
 * For the full download, whose records replace what is stored: a text that is missing here is
 * written as empty. The search fields are filled from the product's own price, unit and picture.
 */
export const productRow = rowOf<'product_table'>({
  ...product,
  search_price: from('product_price', number),
  search_min_price: from('product_min_price', number),
  search_uom: from('uom_name', text),
  search_def_image: from('image_url', text),
  search_def_image_web: from('image_url_web', text),
  // Only an absent field means 1. `wholeOrOne` would also turn null and an empty text into 1.
  price_adjustable: (record, name) => (record[name] === undefined ? 1 : whole(record, name)),
  product_udf: text,
  serial_no: rows(serialRow, 'serial_no'),
  price_tags: activeTags,
  attributes: rows(attributeRow, 'unique_id'),
  customer_qty: from('customer_products', rows(reservedRow, 'uniqueCode')),
  wh_stock: from('warehouse_stock', rows(stockRow, 'uniqueCode')),
});

/** Keeps the stored value also if the field is null, which online searches send for what they leave out. */
const ifKnown =
  <V>(column: Column<V>): Column<V | undefined> =>
  (record, name) =>
    record[name] === null ? undefined : ifGiven(column)(record, name);

/** Products from an online search include prices but may lack fields of the full download. */
export const onlineProductRow = rowOf<'product_table', 'search_def_image'>({
  ...product,
  ...each(ifKnown(typed), 'product_name', 'product_desc', 'product_remark'),
  search_def_image_web: ifGiven(text),
  QR_code: ifGiven(trimmed),
  ...each(number, 'search_price', 'search_min_price'),
  search_uom: text,
  price_adjustable: ifGiven(whole),
  product_udf: ifGiven(text),
  serial_no: ifGiven(rows(serialRow, 'serial_no')),
  price_tags: ifKnown(activeTags),
  attributes: ifGiven(rows(attributeRow, 'unique_id')),
  customer_qty: from('customer_products', ifGiven(rows(reservedRow, 'uniqueCode'))),
  wh_stock: ifGiven(rows(stockRow, 'uniqueCode')),
});
