/*
 * Declares the stored product groups and packages. The two group tables are built from one column
 * object and differ only in their key, while a package reaches its component lines through the
 * `pkg_dtl` link.
 */
import { date, integer, links, real, table, text } from '../engine/fields';

/**
 * Shared by both group tables, so a column added or changed here changes both at once.
 */
const group = {
  grp_id: integer,
  grp_name: text,
  grp_description: text.maybe,
  grp_code: text,
  grp_image: text.maybe,
  grp_filter: text.maybe,
  active_status: integer.maybe,
};

/** Replaced by `product_group_table_v2`. */
export const product_group_table = table('grp_code', group);

/**
 * Keyed by id, so two groups with the same `grp_code` but different ids keep separate rows.
 */
export const product_group_table_v2 = table('grp_id', group);

/** A fixed set of products sold together at its own price. */
export const product_package = table('pkg_code', {
  pkg_id: integer,
  pkg_code: text.maybe,
  pkg_name: text.maybe,
  pkg_desc: text.maybe,
  pkg_exp_date: date.maybe,
  pkg_open_qty: real.maybe,
  pkg_unit_price: real.maybe,
  pkg_limited_qty: real.maybe,
  pkg_soldout_qty: real.maybe,
  pkg_total: real.maybe,
  pkg_remark: text.maybe,
  pkg_uom: text.maybe,
  pkg_purchase_total: real.maybe,
  pkg_purchase_qty: real.maybe,
  pkg_qrcode: text.maybe,
  pkg_status: integer.maybe,
  pkg_dtl: links('product_package_dtl'),
});

/**
 * A component line of a package. `dtl_parent` is required, and `sequence_no` becomes 0 if none is
 * given.
 */
export const product_package_dtl = table('dtl_id', {
  dtl_id: integer,
  dtl_code: text.maybe,
  dtl_parent: text,
  dtl_name: text.maybe,
  dtl_remark: text.maybe,
  dtl_qty: real.maybe,
  dtl_unit_price: real.maybe,
  dtl_total: real.maybe,
  dtl_uom: text.maybe,
  dtl_purchase_total: real.maybe,
  dtl_purchase_price: real.maybe,
  dtl_status: integer.maybe,
  sequence_no: integer.maybe.or(0),
  dtl_disc_1: real.maybe,
  dtl_disc_2: real.maybe,
  dtl_disc_3: real.maybe,
  dtl_mix_discount: text.maybe,
});
