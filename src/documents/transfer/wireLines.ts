/*
 * Flattens the nested lines of a document into one list of records ready for JSON. Data runs from
 * wireLines through withChildren, which puts the record of a line before those of its children, to
 * lineRecord and childRecord, which build the objects. Percentage discounts become money on the
 * way, through the discount kind in force. The time is passed in, and it serves only to number
 * deleted lines.
 */
import {
  API_DiscountMoneyType,
  API_DiscountPercentType,
  DELETED,
  NOT_DELETED,
} from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { unescapeHtml } from '@/foundation/helper/html';
import { fixed } from '@/foundation/helper/numbers';
import type { Draft } from '@/storage/schema/tables';
import { grossAmount } from '../lines/lineAmount';
import { partsOf } from '../lines/lineParts';
import { LOST_INVOICE } from '../lines/lineRecords';
import type { OrderItemObj } from '../records';

/**
 * Converts the lines of a document to the server's format: a flat list in which members and free items follow
 * their line. The server depends on this order of fields. Missing fields are omitted.
 */

interface SentDiscount {
  readonly discount_method?: string | null | undefined;
  readonly discount_amount?: number | null | undefined;
}

/** Percentages are sent as amounts of money. */
const inMoney = (line: OrderItemObj): SentDiscount => {
  const { discount_method, discount_1, sub_total = 0 } = line;
  // Other methods pass through with discount_1 as the amount. A mixed discount with discount_1 at
  // 0 is thus sent as 0, and its rule travels in mix_discount.
  if (discount_method !== API_DiscountPercentType) return { discount_method, discount_amount: discount_1 };
  // For 2 pieces at 10 with 10 percent off, the gross is 20 and sub_total 18, so 2 is sent as
  // money.
  const amount = discountKind().moneyOff(sub_total, grossAmount(line), line);
  return { discount_method: API_DiscountMoneyType, discount_amount: Number(fixed(amount)) };
};

/**
 * The keys are the forms that a discount kind can have; a new form needs an entry here, or
 * lineRecord has nothing to call.
 */
const SENT_DISCOUNTS = { value: inMoney, percentages: inMoney, text: inMoney };

/**
 * The two discount fields are spread in after unit_uom because JSON keeps the order of insertion.
 * An empty log array is still sent, as the text "[]".
 */
const lineRecord = (order_id: string, line: OrderItemObj, sequence_no: number) => ({
  order_id,
  order_item_id: line.order_item_id,
  product_code: unescapeHtml(line.product_code),
  product_name: unescapeHtml(line.product_name),
  salesperson_remark: unescapeHtml(line.salesperson_remark),
  quantity: line.quantity,
  unit_price: line.unit_price,
  disc_1: line.discount_1,
  disc_2: line.discount_2,
  disc_3: line.discount_3,
  unit_uom: line.unit_uom,
  ...SENT_DISCOUNTS[discountKind().form](line),
  sub_total: line.sub_total,
  sequence_no,
  cancel_status: line.status,
  isParent: line.isPackage || line.parent ? 1 : 0,
  parent_code: line.parent,
  log: line.log && JSON.stringify(line.log),
  project_no: line.project_no,
  warehouse_code: line.warehouse_code,
  batch_no: line.batch_no,
  is_dob: line.is_dob ? 1 : 0,
  is_exchange: line.is_exchange ? 1 : 0,
  mix_discount: line.mix_discount,
  attributes: partsOf(line, line.order_item_id).attributes ?? [],
  serial_no: line.serial_no,
  unit_length: line.unit_length,
  is_return: line.is_return ?? false,
  return_item: line.return_item === LOST_INVOICE ? '' : (line.return_item ?? ''),
});

/**
 * The id is counted on from the parent's: parent 1700000020 gives its members 1700000021 and
 * 1700000022, so ids of lines must lie further apart than their number of members. A deleted
 * parent marks its members deleted whatever their own status. isParent and discount_amount are
 * texts here but numbers in lineRecord.
 */
const childRecord = (
  order_id: string,
  parent: OrderItemObj,
  child: Draft<'order_cart_child'>,
  place: number,
) => ({
  order_id,
  order_item_id: parent.order_item_id + place + 1,
  product_code: unescapeHtml(child.child_code),
  product_name: unescapeHtml(child.child_name),
  salesperson_remark: unescapeHtml(child.child_remark),
  quantity: child.child_qty,
  unit_price: child.child_unit_price,
  disc_1: child.child_disc_1,
  disc_2: child.child_disc_2,
  disc_3: child.child_disc_3,
  unit_uom: child.child_uom,
  discount_method: '',
  discount_amount: '0',
  sub_total: child.child_total,
  sequence_no: place,
  cancel_status: parent.status === DELETED ? DELETED : (child.child_status ?? NOT_DELETED),
  isParent: '0',
  parent_code: parent.product_code,
  // Members of deleted lines are sent without these fields.
  ...(parent.status !== DELETED && {
    log: '',
    project_no: '',
    warehouse_code: '',
    batch_no: '',
    is_dob: 0,
    is_exchange: 0,
    mix_discount: child.child_mix_discount,
  }),
});

export type TransferAPIitemObj = ReturnType<typeof lineRecord> | ReturnType<typeof childRecord>;

/**
 * The place restarts at 0 for each line, so sequence_no of a member is its position within its
 * parent, not within the document.
 */
const withChildren = (order_id: string, line: OrderItemObj, sequence_no: number): TransferAPIitemObj[] => [
  lineRecord(order_id, line, sequence_no),
  ...(partsOf(line, line.order_item_id).children ?? []).map((child, place) =>
    childRecord(order_id, line, child, place),
  ),
];

/** Lines deleted since the last transfer come first. */
export const wireLines = (
  order_id: string,
  lines: readonly OrderItemObj[],
  deletedLines: readonly OrderItemObj[],
  now: Date,
): TransferAPIitemObj[] => [
  ...deletedLines.flatMap((line) => withChildren(order_id, line, now.getTime())),
  ...lines.flatMap((line, place) => withChildren(order_id, line, place)),
];
