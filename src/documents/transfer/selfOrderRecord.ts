/*
 * Builds the record that goes to the server for an order which a customer placed. `itemRecord`
 * shapes a single stored line, and `selfOrderRecord` puts the shaped lines under a header with the
 * customer, the branch and the state of the order. Discounts and taxes are fixed at 0, and the
 * stored grand total is taken over rather than added up from the lines.
 */
import {
  API_DiscountMoneyType,
  API_DiscountPercentType,
  DELETED,
  NOT_DELETED,
  ORDER_FROM_CUSTOMER,
  ORDER_INCHARGE,
  SALES,
  TRANSFER_CART,
  TRANSFER_ORDER,
} from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { unescapeHtml } from '@/foundation/helper/html';
import { readPreference } from '@/storage/access/userPreferences';
import { activeUsername } from '@/storage/files/companyList';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { SentAs } from '@/storage/schema/outbox';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { branchDataOfDocument } from '../branchOrders';
import { customerFields } from './customerFields';
import { presentCustomer, withPresentProducts } from './presentCodes';

/** Converts a customer's own order to the server's format. Drafts wait for approval or payment. */

const itemRecord = (line: Row<'order_item_table'>, at: number) => ({
  order_id: line.order_id,
  // The line's id in the customer's cart.
  order_item_id: Number(line.random),
  product_code: unescapeHtml(line.product_code),
  product_name: unescapeHtml(line.product_name),
  salesperson_remark: unescapeHtml(line.salesperson_remark),
  quantity: line.quantity,
  unit_price: line.unit_price,
  disc_1: 0,
  disc_2: 0,
  disc_3: 0,
  unit_uom: line.unit_uom,
  discount_method: API_DiscountPercentType,
  discount_amount: 0,
  sub_total: line.sub_total,
  sequence_no: at + 1,
  cancel_status: line.status,
  isParent: '0',
  parent_code: '',
});

/**
 * `as` decides two fields: 'draft' gives `TRANSFER_CART` and `NOT_DELETED`, 'cancelled' gives
 * `TRANSFER_ORDER` and `DELETED`, and 'final' gives `TRANSFER_ORDER` and `NOT_DELETED`.
 */
export const selfOrderRecord = (db: CompanyStore, order: Row<'order_table'>, as: SentAs, sentAt: Date) => {
  const { order_id, cust_code } = order;
  // The day of sending, not the stored order date, fills the date fields; an empty delivery date
  // falls back to it too.
  const today = getFormattedDate(sentAt);
  const lines = documentLines(db, order_id);
  // Deleted lines go along with their status as `cancel_status`. They are appended before
  // numbering, so two lines from `documentLines` and one deleted line get `sequence_no` 1, 2 and
  // 3.
  const deletedLines = db.from('order_item_table').where({ order_id, status: DELETED }).all();
  // Position matters around `customerFields`: on a shared key, the fields below the spread win
  // over it. Product codes are replaced after `itemRecord` has unescaped them, so the lookup gets
  // the plain text.
  return {
    order_id,
    order_date: today,
    transfer_received_date: today,
    delivery_date: order.order_delivery_date || today,
    total_discount: 0,
    discount_method: API_DiscountMoneyType,
    tax: 0,
    shippingfee: order.shippingfee ?? 0,
    grand_total: order.grand_total ?? 0,
    gst_amount: 0,
    ...customerFields(presentCustomer(db, cust_code ?? '')),
    cust_incharge_person: order.ordered_by ?? activeUsername(),
    salesperson_id: order.salesperson_id,
    order_status: String(as === 'draft' ? TRANSFER_CART : TRANSFER_ORDER),
    // The server sends its reply to this device.
    order_remark: readPreference('pushId') ?? '',
    order_delivery_note: order.order_delivery_note,
    order_status_last_update_date: today,
    order_status_last_update_by: ORDER_INCHARGE,
    branch_code: branchDataOfDocument(db, order_id)?.branch?.branch_code,
    latitude: '',
    longitude: '',
    cancel_status: String(as === 'cancelled' ? DELETED : NOT_DELETED),
    doc_type: SALES,
    order_from: ORDER_FROM_CUSTOMER,
    OrderitemList: withPresentProducts(db, [...lines, ...deletedLines].map(itemRecord)),
  };
};

/**
 * Derived from the returned object, so a field changed above changes this type for its users as
 * well.
 */
export type TransferAPIObj_SelfOrder = ReturnType<typeof selfOrderRecord>;
