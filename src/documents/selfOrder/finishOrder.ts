import { BIND_TYPE_SO, ORDER_FROM_CUSTOMER, SALES, TRANSFER_CART } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { activeCustomerCode, activeSalesperson, activeUsername } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { keepBranch } from '../branchOrders';
import { forgetDraft, keptNumber } from '../draft';
import { markLineDeleted, removeLines } from '../lines/documentLines';
import { newLineId } from '../lines/lineIds';
import { newDocument } from '../newDocument';
import { updateTotals } from '../updateTotals';
import { writeDocument } from '../writeDocument';
import { chosenBranch } from './chosenBranch';
import { customerOrder, takeOut } from './customerOrder';

const deliveryDetails = (order: ReturnType<typeof customerOrder>) => ({
  order_delivery_date: order.date() ?? null,
  order_delivery_note: order.note(),
});

/**
 * Saves the customer's cart as an order and returns its number, or `undefined` if the cart is empty.
 * `send(db, 'document', number, 'draft')` requests approval or announces a payment; `'final'` places the
 * order. The cart is kept until then, and another call replaces the order.
 */
export const finishOrder = (db: CompanyStore, deliveryCharge = 0): string | undefined =>
  db.write(() => {
    const cart = newDocument(db, SALES, activeSalesperson());
    const header = {
      order_date: getFormattedDateTime(new Date()),
      ...deliveryDetails(customerOrder(db)),
      order_remark: '',
      delivery_location: '',
      consignment_type: 0,
      udf_fields: [],
      warehouse: null,
    };
    const { document, lines } = cart.record(header, TRANSFER_CART);
    const { order_id } = document;
    if (lines.length === 0) return undefined;
    const inCart = new Set(lines.map(({ random }) => random));
    const earlier = db.from('order_item_table').where({ order_id }).pick('order_item_id', 'random');
    const isReplaced = ({ random }: (typeof earlier)[number]): boolean => inCart.has(random);
    removeLines(
      db,
      order_id,
      earlier.filter(isReplaced).map(({ order_item_id }) => order_item_id),
    );
    // The server may have them from an earlier attempt.
    for (const line of earlier) if (!isReplaced(line)) markLineDeleted(db, line.order_item_id);
    // The next order may contain the same cart lines, so ids can't be reused.
    const own = lines.map((line) => ({ ...line, order_item_id: newLineId(db) }));
    const cust_code = activeCustomerCode();
    const branchId = chosenBranch(db)?.branch_id ?? 0;
    writeDocument(db, { document: { ...document, cust_code }, lines: own, type: SALES, branchId });
    db.upsert('order_table', {
      order_id,
      order_from: ORDER_FROM_CUSTOMER,
      ordered_by: activeUsername(),
      shippingfee: deliveryCharge,
    });
    updateTotals(db, order_id);
    return order_id;
  });

/**
 * Gives an order that was finished before its payment the latest date, note and branch from the cart, and the charge
 * for that branch.
 */
export const renewDelivery = (db: CompanyStore, order_id: string, shippingfee = 0): void =>
  db.write(() => {
    const order = customerOrder(db);
    if (order.knownNumber() !== order_id) return;
    db.upsert('order_table', { order_id, ...deliveryDetails(order), shippingfee });
    const branch = { branch_id: chosenBranch(db)?.branch_id ?? 0, salesperson_id: activeSalesperson() };
    keepBranch(db, { order_id, order_type: BIND_TYPE_SO, ...branch }, false);
  });

/**
 * Removes the ordered goods from the cart after the order was placed or paid. Goods added since then stay for
 * the next order.
 */
export const takeFromCart = (db: CompanyStore, order_id: string): void =>
  db.write(() => {
    const order = db.get('order_table', order_id);
    const owner = order?.salesperson_id ?? 0;
    if (order?.order_from !== ORDER_FROM_CUSTOMER || keptNumber(db, SALES, owner) !== order_id) return;
    const cart = newDocument(db, SALES, owner);
    // The price may have been renewed since, but the goods are the same.
    takeOut(
      cart,
      order.items.map(({ random, ...item }) => ({ ...item, cart_id: Number(random) })),
    );
    forgetDraft(db, SALES, owner);
  });
