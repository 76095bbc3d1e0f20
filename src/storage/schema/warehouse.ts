import { date, integer, links, real, table, text } from '../engine/fields';

/** Warehouses, stock, product groups, packages and bundle events. */

const warehouse = {
  wh_code: text.maybe,
  wh_name: text.maybe,
  wh_address: text.maybe,
  wh_remark: text.maybe,
  wh_status: integer.maybe.or(1),
};

/** The warehouses that the user works with; a saved document lists its own. */
export const client_warehouse = table('wh_code', warehouse);

/** The company's other warehouses, to which goods can be moved. */
export const client_warehouse_non_user = table('wh_code', warehouse);

/** The stock of a product in a warehouse. `mine_qty` is what this device's documents take of it. */
export const warehouse_stock = table(
  'uniqueCode',
  {
    uniqueCode: text.maybe,
    product_code: text.maybe,
    wh_code: text.maybe,
    wh_name: text.maybe,
    ready_st_qty: real.maybe.or(0),
    available_st_qty: real.maybe.or(0),
    po_st_qty: real.maybe.or(0),
    so_st_qty: real.maybe.or(0),
    cloud_qty: real.maybe.or(0),
    mine_qty: real.maybe.or(0),
    uom_name: text.maybe.or(''),
    item_location: text.maybe.or(''),
    active_status: integer.maybe.or(1),
  },
  { index: ['product_code', 'wh_code'] },
);

/** The quantity that one line of a saved document currently takes from a warehouse. */
export const running_stock_state = table(
  'unique_id',
  {
    unique_id: text,
    doc_id: text.maybe,
    warehouse: text.maybe,
    product_code: text.maybe,
    latest_quantity: real.maybe.or(0),
  },
  { index: ['doc_id'] },
);

const group = {
  grp_id: integer,
  grp_name: text,
  grp_description: text.maybe,
  grp_code: text,
  grp_image: text.maybe,
  grp_filter: text.maybe,
  active_status: integer.maybe,
};

/** Product groups of the older form. */
export const product_group_table = table('grp_code', group);

/** A product group of the catalogue. */
export const product_group_table_v2 = table('grp_id', group);

/** A fixed set of products that are sold together, at a price of its own. */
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

/** A member of a package. */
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

/** An offer of promotional bundles. */
export const bundle_events = table('e_code', {
  e_code: text,
  e_name: text.maybe,
  e_desc: text.maybe,
  e_date_from: date.maybe,
  e_date_to: date.maybe,
  e_image: text.maybe,
  created_at: date.maybe,
  active_status: integer.maybe,
  dtl: links('bundle_event_dtl'),
});

/** A segment of an offer: its price or discount, how many products it takes, and what is free. */
export const bundle_event_dtl = table('d_code', {
  d_code: text,
  d_name: text.maybe,
  d_desc: text.maybe,
  d_remark: text.maybe,
  d_price: real.maybe,
  d_discount: real.maybe,
  d_min_item: integer.maybe,
  d_max_foc_item: integer.maybe,
  d_condition: text.maybe,
  d_extra_condition: text.maybe,
  d_ind_price: real.maybe,
  d_image: text.maybe,
  d_created_at: date.maybe,
  d_sameitem_foc: integer.maybe,
  d_lowest_foc: integer.maybe,
  active_status: integer.maybe,
  e_code: text.maybe,
  subdtl: links('bundle_event_subdtl'),
});

/** Which products a segment takes. */
export const bundle_event_subdtl = table('s_code', {
  s_code: text,
  s_desc: text.maybe,
  s_pr_code: text.maybe,
  s_quantity: real.maybe,
  s_is_foc: integer.maybe,
  s_is_parent: integer.maybe,
  s_parent_id: integer.maybe,
  s_condition: text.maybe,
  d_code: text.maybe,
  created_at: date.maybe,
  active_status: integer.maybe,
});
