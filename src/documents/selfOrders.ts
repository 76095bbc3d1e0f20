import { ORDER_FROM_CUSTOMER, SALES, TRANSFER_CART } from '@/foundation/constants/flags';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import type { CompanyStore } from '@/storage/schema/tables';
import { removeLines } from './lines/documentLines';
import { newLineId } from './lines/lineIds';
import { newDocument } from './newDocument';
import { recalculateDocumentTotal } from './totals';
import { writeDocument } from './writeDocument';

interface SelfOrder {
  readonly cust_code: string;
  readonly note: string;
  /** The customer's own branch; 0 for none. */
  readonly branchId: number;
  readonly deliveryCharge: number;
  /** "YYYY-MM-DD"; left out, today. */
  readonly deliveryDate?: string;
}

/**
 * Makes an order of what is in the customer's cart, and answers its number. It is a finished thing of its
 * own: `send(db, 'document', number, 'draft')` asks for approval or announces a payment, `'final'` places it.
 * The cart stays as it is until it is cleared; made again under the same number, the order is replaced.
 */
export const makeSelfOrder = (
  db: CompanyStore,
  { cust_code, note, branchId, deliveryCharge, deliveryDate }: SelfOrder,
): string | undefined =>
  db.write(() => {
    const cart = newDocument(db, SALES);
    const header = {
      order_date: getFormattedDateTime(new Date()),
      order_delivery_date: deliveryDate ?? null,
      order_delivery_note: note,
      order_remark: '',
      delivery_location: '',
      consignment_type: 0,
      udf_fields: [],
      warehouse: null,
    };
    const { document, lines } = cart.record(header, TRANSFER_CART);
    const { order_id } = document;
    if (lines.length === 0) return undefined;
    const earlier = db.from('order_item_table').where({ order_id }).pick('order_item_id');
    removeLines(
      db,
      order_id,
      earlier.map(({ order_item_id }) => order_item_id),
    );
    // Ids of their own: what is ordered next may begin with the same lines of the cart.
    const own = lines.map((line) => ({ ...line, order_item_id: newLineId() }));
    writeDocument(db, { document: { ...document, cust_code }, lines: own, type: SALES, branchId });
    db.upsert('order_table', { order_id, order_from: ORDER_FROM_CUSTOMER, shippingfee: deliveryCharge });
    recalculateDocumentTotal(db, order_id);
    return order_id;
  });
