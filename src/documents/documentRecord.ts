/*
 * Builds a document and its lines from the parts a cart holds, without touching the store; cart_id
 * becomes the line's order_item_id, and sst_amount is dropped.
 */
import { API_DiscountPercentType, EMPTY, NOT_DELETED } from '@/foundation/constants/values';
import type { CartListObj, OrderItemObj, OrderObj } from './records';
import type { DocumentTotals } from './totals';
import type { DocumentHeader, DocumentRecord } from './workingDocument';

/** Converts the cart's content to a document for saving, sending or printing. */

const itemOf = ({ cart_id, random_id, sst_amount, ...line }: CartListObj): OrderItemObj => ({
  ...line,
  order_item_id: cart_id,
  random: String(random_id),
  unit_uom: line.unit_uom ?? EMPTY,
  status: NOT_DELETED,
});

type Identity = Pick<
  OrderObj,
  'random' | 'order_id' | 'order_status' | 'sales_person_id' | 'cust_code' | 'log'
>;

/**
 * The order of the spreads matters: the header may replace the defaults above it, totals override
 * the header, and identity comes last so that nothing can change the document's number or status.
 */
export const documentRecord = (
  identity: Identity,
  header: DocumentHeader,
  lines: readonly CartListObj[],
  totals: DocumentTotals,
): DocumentRecord => ({
  document: {
    order_reference: EMPTY,
    discount_method: API_DiscountPercentType,
    total_discount: 0,
    updated_at: new Date(),
    ...header,
    ...totals,
    ...identity,
  },
  lines: lines.map(itemOf),
});
