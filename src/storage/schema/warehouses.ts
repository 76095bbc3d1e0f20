import { integer, real, table, text } from '../engine/fields';

const warehouse = {
  wh_code: text.maybe,
  wh_name: text.maybe,
  wh_address: text.maybe,
  wh_remark: text.maybe,
  wh_status: integer.maybe.or(1),
};

/** Warehouses that the user works with. A saved document links to its own. */
export const client_warehouse = table('wh_code', warehouse);

/** The company's other warehouses, as targets of transfers. */
export const client_warehouse_non_user = table('wh_code', warehouse);

/** Stock of a product in a warehouse. `mine_qty` is the quantity taken by unsent documents of this device. */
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

/** The quantity that a line of a saved document takes from a warehouse. */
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
