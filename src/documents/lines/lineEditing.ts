/*
 * Turns edits of document lines into partial changes and hands them to the store, which alone
 * knows whether they go to the cart or a saved document. Each edit first reads the current lines,
 * then works out the dependent fields, such as length and amount, and finally makes a single
 * `write` call, so an edit that touches several lines succeeds or fails as a whole. A change
 * carries the line's id and just the fields to replace. Nothing is cached here, so every call sees
 * the store's present state.
 */
import { CREDIT, EMPTY } from '@/foundation/constants/values';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartListObj, LineFields } from '../records';
import { totalsOfLines } from '../totals';
import type { WorkingDocument } from '../workingDocument';
import { lineAmount } from './lineAmount';
import { newLineId } from './lineIds';
import { lengthFor, withQuantity } from './lineQuantity';
import { serialOf } from './lineRecords';
import { discounted } from './overallDiscount';
import { returnLimitOf } from './returns';
import { type PriceField, sameLine, sellsSimply } from './sameLine';

/** Line editing shared by new and saved documents. */

export interface LineChange extends LineFields {
  readonly id: number;
  /** Sort key of the line. */
  readonly place?: number;
}

/** The operations that differ between the cart and saved documents. */
export interface LineStore extends Pick<WorkingDocument, 'type' | 'lines' | 'line' | 'remove'> {
  readonly linesWith: (productCode: string) => readonly CartListObj[];
  /** Fields that must match before more of a product is added to an existing line. */
  readonly sameIn: readonly PriceField[];
  /** Writes new and changed lines, all or none. */
  readonly write: (changes: readonly LineChange[]) => boolean;
}

/**
 * Serves two purposes: defaults for the amount of a new line, and the list of fields whose
 * presence makes `amountOf` calculate again. A field that affects the price has to be listed here,
 * or changing it alone would keep the old amount.
 */
const BLANK = {
  quantity: 1,
  unit_price: 0,
  unit_length: null,
  discount_method: null,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: null,
  parent: null,
} satisfies Parameters<typeof lineAmount>[0];

/**
 * An `undefined` value would overwrite a default or stored value when spread, so such keys are
 * dropped. `null` stays, because it clears a field.
 */
export const withoutMissing = (line: LineFields): LineFields =>
  Object.fromEntries(Object.entries(line).filter(([, value]) => value !== undefined));

/** When only the quantity changes, each piece keeps its length. */
const keptLength = ({ quantity, unit_length }: LineFields, before: CartListObj | undefined): LineFields =>
  before && quantity !== undefined && unit_length === undefined
    ? { unit_length: lengthFor(before, quantity) }
    : {};

/** Changing only the remark keeps the amount. */
const amountOf = (line: LineFields, before: CartListObj | undefined): number => {
  // Lines with members arrive with the sum of their members, which must not be recalculated from
  // price and quantity.
  if (line.sub_total !== undefined) return line.sub_total;
  const entered = withoutMissing(line);
  const isPriced = Object.keys(BLANK).some((field) => field in entered);
  // Later spreads win: entered values over stored ones, stored ones over the defaults. Entering
  // quantity 3 on a stored line with price 5 is calculated as 3 at 5.
  return before && !isPriced ? before.sub_total : lineAmount({ ...BLANK, ...before, ...entered });
};

export const lineEditing = (
  db: CompanyStore,
  store: LineStore,
): Pick<
  WorkingDocument,
  'lineLike' | 'lineOf' | 'put' | 'setQuantity' | 'arrange' | 'discountAll' | 'totals'
> => ({
  lineLike: (line) => sameLine(store.linesWith(line.product_code ?? EMPTY), line, store.sameIn),
  lineOf: (code, isPackage = false, serial) => {
    // Without a serial number any simple line will do, and the first is taken. An empty serial
    // number matches just the lines that have none.
    const line = store
      .linesWith(code)
      .filter((other) => sellsSimply(other, isPackage))
      .find((other) => serial === undefined || serialOf(other) === serial);
    return line && { id: line.cart_id, quantity: line.quantity };
  },
  put: (line, lineId) => {
    const before = lineId === undefined ? undefined : store.line(lineId);
    const id = lineId ?? newLineId(db, line);
    const change = { ...keptLength(line, before), ...line };
    return store.write([{ ...change, id, sub_total: amountOf(change, before) }]);
  },
  setQuantity: (lineId, quantity) => {
    // Must come before the limit check, so that a return can be removed whatever its limit is.
    if (quantity <= 0) return store.remove(lineId);
    const line = store.line(lineId);
    // The limit leaves out this line's own quantity, so the new quantity is compared as a whole,
    // not as an increase. It is infinite for lines that aren't returns.
    if (line === undefined || quantity > returnLimitOf(db, store.lines(), line)) return false;
    return store.write([{ id: lineId, ...withQuantity(line, quantity) }]);
  },
  arrange: (lineIds) => {
    const first = Date.now() + 1;
    const known = new Set(store.lines().map((line) => line.cart_id));
    // Ids that are no longer in the document are skipped, so reordering can't write a change for a
    // line that was removed meanwhile.
    const ids = lineIds.filter((id) => known.has(id));
    return store.write(ids.map((id, at) => ({ id, place: first + at })));
  },
  discountAll: (discount) => {
    // Returned goods are credited at their original price.
    const sold = store.lines().filter((line) => store.type === CREDIT || !line.is_return);
    return store.write(sold.map((line) => ({ id: line.cart_id, ...discounted(line, discount) })));
  },
  totals: () => totalsOfLines(db, store.type, store.lines()),
});
