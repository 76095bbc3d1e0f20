/*
 * Builds the record in which an order of bundles is sent. The items inside the bundles are
 * flattened into one list, followed by the order's deleted lines, and both go through itemRecord
 * so that they have the same shape. Header fields come from the stored order, except the total,
 * which is worked out again from the bundle lines, and the customer's details, which are looked up
 * under the present code.
 */
import {
  API_DiscountPercentType,
  DELETED,
  NOT_DELETED,
  ORDER_INCHARGE,
  SALES,
  TRANSFER_CART,
  TRANSFER_ORDER,
} from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { unescapeHtml } from '@/foundation/helper/html';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { branchDataOfDocument } from '../branchOrders';
import { bundleItems, bundleLines } from '../bundles/bundleLines';
import { totalsOfLines } from '../totals';
import { customerFields } from './customerFields';
import { presentCustomer, withPresentProducts } from './presentCodes';

/** Converts an order of promotional bundles to the server's format. */

type Order = Row<'order_table'>;

type Item = Pick<
  Row<'order_item_table'>,
  | 'order_id'
  | 'order_item_id'
  | 'product_code'
  | 'product_name'
  | 'salesperson_remark'
  | 'quantity'
  | 'unit_price'
  | 'unit_uom'
  | 'sub_total'
  | 'status'
>;

/**
 * Also passed straight to map, which supplies the row's index as sequence_no. A third parameter
 * would receive the whole array there.
 */
const itemRecord = (item: Item, sequence_no: number) => ({
  order_id: item.order_id,
  order_item_id: String(item.order_item_id),
  product_code: item.product_code,
  product_name: item.product_name,
  salesperson_remark: item.salesperson_remark,
  quantity: item.quantity,
  unit_price: item.unit_price,
  disc_1: 0,
  disc_2: 0,
  disc_3: 0,
  unit_uom: item.unit_uom,
  discount_method: API_DiscountPercentType,
  discount_amount: 0,
  sub_total: item.sub_total,
  sequence_no,
  cancel_status: item.status,
  isParent: 0,
  parent_code: '',
  log: '[]',
});

export const bundleOrderRecord = (db: CompanyStore, order: Order, as: SentAs, sentAt: Date) => {
  const { order_id, cust_code } = order;
  const today = getFormattedDate(sentAt);
  const items = bundleItems(order).map(({ item, place, salesperson_remark }) => {
    // random_id must be numeric text: it is turned into a number here and back into text in
    // itemRecord, so anything else would be sent as "NaN".
    const { random_id, s_pr_code: product_code, s_desc: product_name, unit_price } = item;
    const figures = { quantity: item.quantity ?? 0, unit_price, unit_uom: item.unit_uom ?? '' };
    return itemRecord(
      {
        ...{ order_id, order_item_id: Number(random_id), product_code, product_name, salesperson_remark },
        ...figures,
        // Free items are sent with their regular amount; the order's total excludes them.
        sub_total: item.sub_total ?? 0,
        status: NOT_DELETED,
      },
      place,
    );
  });
  // Deleted lines are sent too, marked by their status, and are numbered from 0 on their own. They
  // don't enter the total.
  const deletedLines = db.from('order_item_table').where({ order_id, status: DELETED }).all();
  // Only a draft goes out as a cart. A cancelled order keeps the status of a final one and differs
  // in cancel_status; its items still say NOT_DELETED.
  return {
    order_id,
    order_date: order.order_date,
    transfer_received_date: today,
    delivery_date: order.order_delivery_date,
    total_discount: order.total_discount,
    discount_method: API_DiscountPercentType,
    tax: 0,
    shippingfee: 0,
    grand_total: totalsOfLines(db, SALES, bundleLines(order)).grand_total,
    gst_amount: 0,
    ...customerFields(presentCustomer(db, cust_code ?? '')),
    salesperson_id: order.salesperson_id,
    order_status: as === 'draft' ? TRANSFER_CART : TRANSFER_ORDER,
    order_remark: unescapeHtml(order.order_remark),
    order_delivery_note: order.order_delivery_note,
    order_status_last_update_date: today,
    order_status_last_update_by: ORDER_INCHARGE,
    branch_code: branchDataOfDocument(db, order_id)?.branch?.branch_code ?? '',
    latitude: 0,
    longitude: 0,
    cancel_status: as === 'cancelled' ? DELETED : NOT_DELETED,
    doc_type: SALES,
    consignment_type: order.consignment_type,
    OrderitemList: withPresentProducts(db, [...items, ...deletedLines.map(itemRecord)]),
    order_udf: order.udf_values,
    warehouse_code: '',
    log: '[]',
  };
};

export type BundleOrderRecord = ReturnType<typeof bundleOrderRecord>;
