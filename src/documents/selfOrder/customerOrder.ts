import { API_DiscountMoneyType, EMPTY, NOT_AVAILABLE, SALES } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { sumAmounts, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { uploadsOf } from '@/storage/access/uploadBindings';
import { activeSalesperson } from '@/storage/files/companyList';
import { isSameUnit } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { forgetDraft, keptNumber, noteInDraft } from '../draft';
import { newDocument } from '../newDocument';
import type { CartListObj } from '../records';
import { tryWrite } from '../tryWrite';
import type { WorkingDocument } from '../workingDocument';
import { forgetOrder } from './forgetOrder';

/**
 * The order that a customer is entering. Each login has its own, which survives restarts. Prices don't
 * include tax.
 */

export type OrderedGoods = Pick<
  CartListObj,
  | 'product_code'
  | 'product_name'
  | 'product_desc'
  | 'product_remark'
  | 'quantity'
  | 'unit_price'
  | 'unit_uom'
  | 'offer_quantity'
> & {
  /** The customer's note. */
  readonly salesperson_remark: string;
};

export const orderedAmount = (quantity: number, price: number): number =>
  trimTrailingDecimal(quantity * price);

/**
 * Whether the goods can be added to the line: same unit, price and note. New goods without a note also join a line
 * that has one.
 */
const joins = (line: CartListObj, goods: OrderedGoods, areNew: boolean): boolean =>
  line.product_code === goods.product_code &&
  line.unit_uom === goods.unit_uom &&
  line.unit_price === goods.unit_price &&
  ((areNew && goods.salesperson_remark === EMPTY) ||
    (line.salesperson_remark ?? EMPTY) === goods.salesperson_remark);

/** Removes these goods from the cart. What was added to their lines since then stays. */
export const takeOut = (
  cart: WorkingDocument,
  goods: readonly Pick<CartListObj, 'cart_id' | 'quantity' | 'unit_uom'>[],
): void => {
  for (const { cart_id, quantity, unit_uom } of goods) {
    const line = cart.line(cart_id);
    if (!line || line.unit_uom !== unit_uom) continue;
    const left = line.quantity - quantity;
    if (left <= 0) cart.remove(cart_id);
    else cart.put({ quantity: left, sub_total: orderedAmount(left, line.unit_price) }, cart_id);
  }
};

export const customerOrder = (db: CompanyStore) => {
  const owner = activeSalesperson();
  const document = newDocument(db, SALES, owner);
  const rows = db.from('order_cart_table').where({ doc_type: SALES, salesperson_id: owner });
  /** `undefined` until a number has been assigned. */
  const knownNumber = (): string | undefined => keptNumber(db, SALES, owner);

  /** Writes a new or changed line. If it matches another line, the two are merged. */
  const put = ({ offer_quantity = null, ...goods }: OrderedGoods, lineId?: number): boolean => {
    const before = lineId === undefined ? undefined : document.line(lineId);
    // The form doesn't know the line's offer if that has another price by now.
    const isSameOffer =
      before?.unit_price === goods.unit_price &&
      before.quantity === goods.quantity &&
      isSameUnit(before.unit_uom, goods.unit_uom);
    const same = document.lines().find((line) => line.cart_id !== lineId && joins(line, goods, !before));
    const quantity = goods.quantity + (same?.quantity ?? 0);
    const sub_total = orderedAmount(quantity, goods.unit_price);
    if (!same) {
      const plain = {
        discount_method: API_DiscountMoneyType,
        isPackage: false,
        hasFoc: false,
        parent: EMPTY,
      };
      const entered = { ...plain, ...goods, ...(!isSameOffer && { offer_quantity }) };
      return document.put({ ...entered, unit_uom: goods.unit_uom ?? EMPTY, sub_total }, lineId);
    }
    return tryWrite(db, () => {
      if (!document.put({ quantity, sub_total }, same.cart_id))
        throw new Error('The quantity could not be changed');
      if (lineId !== undefined) document.remove(lineId);
    });
  };

  const date = (): string | undefined => {
    const chosen = document.header().order_delivery_date;
    return chosen && chosen >= getFormattedDate() ? chosen : undefined;
  };

  /** Note to the seller. */
  const note = (): string => document.header().order_delivery_note ?? EMPTY;

  const content = () => ({ lines: document.lines(), note: note() });

  return {
    lines: document.lines,
    line: document.line,
    put,
    remove: document.remove,
    /** Number of lines. */
    count: (): number => rows.count(),
    total: (): number => sumAmounts(rows.pick('sub_total').map(({ sub_total }) => sub_total)),

    /** Assigns a number at the first call. It is kept until the order is placed or cleared. */
    number: document.number,
    knownNumber,
    /** Needed if the former number is cancelled. The photos follow. */
    renumber: (): void =>
      db.write(() => {
        const former = knownNumber() ?? NOT_AVAILABLE;
        noteInDraft(db, SALES, owner, { order_id: null });
        uploadsOf(db, former).update({ upload_bind_id: document.number() });
      }),
    photoCount: (): number =>
      uploadsOf(db, knownNumber() ?? NOT_AVAILABLE)
        .where({ upload_salesperson_id: owner })
        .count(),
    note,
    /** Expected delivery date as "YYYY-MM-DD", unless it has passed since it was chosen. */
    date,
    enter: ({ note, date }: { readonly note?: string; readonly date?: string }): boolean =>
      document.changeHeader({
        ...(note !== undefined && { order_delivery_note: note }),
        ...(date !== undefined && { order_delivery_date: date }),
      }),

    content,
    /**
     * Clears everything except a date to come. What was entered after `former` was read stays for the next order. If
     * the server may have the order, cancel it there first.
     */
    clear: (former = content()): void => {
      const order_delivery_date = date();
      const order_delivery_note = note() === former.note ? undefined : note();
      const number = knownNumber();
      db.write(() => {
        takeOut(document, former.lines);
        if (rows.exists()) forgetDraft(db, SALES, owner);
        else document.clear();
        if (number) forgetOrder(db, number);
        document.changeHeader({ order_delivery_date, order_delivery_note });
      });
    },
  };
};
