/*
 * Maps server records to rows by lists of columns, each of which reads one value. A column reads
 * the field of its own name unless `from` names another. A record that lacks its id or code is
 * refused with an exception, while other missing values get a default.
 */
import { sqlDateToDate } from '@/foundation/helper/dates';
import {
  code,
  date,
  dateOr,
  each,
  from,
  id,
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

/** Converts categories, groups, packages and purchase prices of the back office to rows. */

export const categoryRow = rowOf<'category_table'>({
  category_id: id,
  ...each(text, 'category_name', 'category_image_url', 'categoryIdentifierId'),
  ...each(whole, 'parent_category_id', 'sequence_no', 'category_status'),
  updated_at: now,
});

/**
 * A group without a status counts as active; only a status that is given can say otherwise.
 */
export const groupRow = rowOf<'product_group_table_v2'>({
  grp_id: whole,
  ...each(typed, 'grp_name', 'grp_description'),
  grp_code: from('grp_product_code', trimmed),
  ...each(text, 'grp_image', 'grp_filter'),
  active_status: from('grp_status', wholeOrOne),
});

const packageLineRow = rowOf<'product_package_dtl'>({
  dtl_id: id,
  ...each(trimmed, 'dtl_code', 'dtl_uom', 'dtl_mix_discount'),
  ...each(text, 'dtl_parent', 'dtl_name', 'dtl_remark'),
  ...each(
    number,
    'dtl_qty',
    'dtl_unit_price',
    'dtl_total',
    'dtl_purchase_price',
    'dtl_purchase_total',
    'dtl_disc_1',
    'dtl_disc_2',
    'dtl_disc_3',
  ),
  ...each(whole, 'sequence_no', 'dtl_status'),
});

/**
 * Package lines whose `dtl_id` is missing, null or 0 are dropped before they are converted.
 * Otherwise the required id in the line would make the whole package fail.
 */
export const packageRow = rowOf<'product_package'>({
  pkg_code: code,
  pkg_id: whole,
  ...each(text, 'pkg_name', 'pkg_desc', 'pkg_remark', 'pkg_qrcode'),
  pkg_uom: trimmed,
  pkg_exp_date: from('pkg_expiry_date', date),
  pkg_open_qty: from('pkg_opening_qty', number),
  ...each(
    number,
    'pkg_unit_price',
    'pkg_limited_qty',
    'pkg_soldout_qty',
    'pkg_total',
    'pkg_purchase_total',
    'pkg_purchase_qty',
  ),
  pkg_status: whole,
  pkg_dtl: rows(packageLineRow, 'dtl_id'),
});

/**
 * A quantity or unit rate of 0 or none becomes 1, so a price without them is for one piece of the
 * unit.
 */
export const purchasePriceRow = rowOf<'product_purchase_price'>({
  id: from('pr_id', id),
  cust_company_name: from('supplier_name', trimmed),
  cust_code: from('supplier_code', trimmed),
  ...each(trimmed, 'product_code', 'product_name', 'product_uom'),
  ...each(numberOr(1), 'quantity', 'product_uom_rate'),
  ...each(number, 'unit_price', 'grand_total'),
  // The date is read from `pr_date`; if it can't be read, the price is dated to the moment of
  // conversion.
  purchase_date: (record) => dateOr(sqlDateToDate(text(record, 'pr_date')), new Date()),
  active_status: whole,
});
