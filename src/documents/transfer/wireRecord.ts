/*
 * Builds the one flat object that stands for a whole document on its way to the server. wireRecord
 * merges the document, its totals, the customer's fields and the branch, in that order, and has
 * wireLines add the lines. It reads no storage or clock itself: what it needs comes in through
 * WireSource. The order of the keys is part of the format, and a later spread replaces a value
 * without moving its key.
 */
import { ORDER_INCHARGE } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { Row } from '@/storage/schema/tables';
import type { BranchData } from '../branchOrders';
import type { OrderItemObj, OrderListObj, OrderObj, Warehouse } from '../records';
import type { DocumentTotals } from '../totals';
import { customerFields } from './customerFields';
import { wireLines } from './wireLines';

/** Converts a document to the server's format, including the customer's details. */

/** Fields that are sent for a document in the cart or a stored one. */
export interface DocumentToSend
  extends Pick<
    OrderObj,
    | 'order_id'
    | 'order_date'
    | 'order_remark'
    | 'order_status'
    | 'order_delivery_note'
    | 'order_delivery_date'
    | 'discount_method'
    | 'total_discount'
    | 'sales_person_id'
    | 'cust_code'
    | 'consignment_type'
    | 'delivery_location'
    | 'updated_at'
  > {
  readonly udf_fields: OrderListObj['udf_fields'] | null;
  /**
   * One warehouse, a list or nothing; of a list, only the first one's code is sent.
   */
  readonly warehouse: Warehouse | readonly Warehouse[] | null;
  /** Ids of the related visits. */
  readonly checkin?: readonly string[];
}

export interface WireSource {
  readonly document: DocumentToSend;
  readonly type: string;
  readonly cancelStatus: number;
  readonly lines: readonly OrderItemObj[];
  readonly totals: DocumentTotals;
  readonly customer: Partial<Row<'customer_table'>>;
  /**
   * Null sends empty texts for branch code and position. Without a branch inside it, the
   * customer's address lines stay.
   */
  readonly place: BranchData | null;
  readonly driver: string;
  readonly assistant: string;
  /** The stored document and its deleted lines. */
  readonly stored?: Pick<Row<'order_table'>, 'log' | 'sub_doc_type' | 'ref_docs'>;
  readonly deletedLines?: readonly OrderItemObj[];
  /**
   * Gives the date of transfer and the sequence_no of deleted lines, so both come from the same
   * moment.
   */
  readonly now: Date;
}

export const wireRecord = ({
  document,
  type,
  cancelStatus,
  lines,
  totals,
  customer,
  place,
  driver,
  assistant,
  stored,
  deletedLines = [],
  now,
}: WireSource) => {
  // An empty list counts as no visit: JSON then drops the key, and the update date is sent as it
  // is instead of as a formatted date.
  const checkin = document.checkin?.length ? document.checkin : undefined;
  // The branch and delivery_location must come after the customer's fields to replace them;
  // shipping_address1 isn't replaced by the branch. Tax is the distance between the totals, so
  // 18.1 and 19.19 give 1.09 whichever is larger. Without a stored document the log is "{}", and
  // an empty sub_doc_type falls back to the type.
  return {
    order_id: document.order_id,
    order_date: document.order_date,
    transfer_received_date: getFormattedDate(now),
    delivery_date: document.order_delivery_date,
    total_discount: document.total_discount,
    discount_method: document.discount_method,
    tax: trimTrailingDecimal(Math.abs(totals.grand_total_tax - totals.grand_total)),
    shippingfee: 0,
    grand_total: totals.grand_total,
    gst_amount: totals.grand_total_tax,
    ...customerFields(customer),
    ...(place?.branch && {
      shipping_address2: place.branch.shipping_address2,
      shipping_address3: place.branch.shipping_address3,
      shipping_address4: place.branch.shipping_address4,
    }),
    shipping_country: document.delivery_location,
    salesperson_id: document.sales_person_id,
    order_status: document.order_status,
    order_remark: document.order_remark,
    order_delivery_note: document.order_delivery_note,
    order_status_last_update_date: checkin ? getFormattedDate(document.updated_at) : document.updated_at,
    order_status_last_update_by: ORDER_INCHARGE,
    branch_code: place?.branch_code ?? '',
    latitude: place ? place.latitude : '',
    longitude: place ? place.longitude : '',
    cancel_status: cancelStatus,
    doc_type: type,
    consignment_type: document.consignment_type,
    OrderitemList: wireLines(document.order_id, lines, deletedLines, now),
    order_udf: document.udf_fields ? JSON.stringify(document.udf_fields) : undefined,
    warehouse_code: [document.warehouse].flat()[0]?.wh_code ?? '',
    log: JSON.stringify(stored?.log ?? {}),
    checkin,
    driver_name: driver,
    assistant_name: assistant,
    sub_doc_type: stored?.sub_doc_type || type,
    ref_docs: stored?.ref_docs ?? [],
  };
};

export type TransferAPIObj = ReturnType<typeof wireRecord>;
