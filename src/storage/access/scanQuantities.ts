/*
 * Sets a line to an absolute quantity, in the cart or in a saved document. `setQuantity` removes
 * the line, adjusts the stored one or writes a new one from the listed fields, depending on the
 * quantity and on whether the target knows the id.
 */
import { lineAmount } from '@/documents/lineAmount';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import { EMPTY, TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/flags';
import { EventBus } from '@/foundation/state/EventBus';
import { heldDB } from '../files/heldStore';
import type { Row } from '../schema/tables';
import { NO_DISCOUNT } from './scanInserts';
import { timesPackages } from './scanPackages';
import { cartTarget, documentTarget, type LineFields, type ScanTarget } from './scanTargets';

/** Quantities that the cart's quick list sets. A stored line keeps its price, discounts and remark. */

export type ListedLine = Pick<
  Row<'order_cart_table'>,
  'cart_id' | 'quantity' | 'unit_price' | 'unit_uom' | 'product_code' | 'product_name' | 'product_remark'
>;

type StoredLine = NonNullable<ReturnType<ScanTarget['get']>>;

const withQuantity = (line: StoredLine, quantity: number): LineFields => {
  const hasMembers = line.parent === TAG_PACKAGE || line.parent === TAG_GROUP;
  const members = line.children.map((child) => ({
    ...child,
    child_salesperson_remark: child.child_remark,
  }));
  // The children already count all packages of the line, so they are scaled by the ratio of new to
  // old quantity: going from 2 to 6 packages triples them. A stored quantity of 0 is divided as 1.
  return {
    quantity,
    sub_total: lineAmount({ ...line, quantity }),
    ...(hasMembers && { children: timesPackages(members, quantity / (line.quantity || 1)) }),
  };
};

const newLine = (line: ListedLine): LineFields => ({
  product_code: line.product_code,
  product_name: line.product_name,
  product_remark: line.product_remark,
  product_desc: line.product_remark,
  quantity: line.quantity,
  unit_price: line.unit_price,
  unit_uom: line.unit_uom ?? EMPTY,
  ...NO_DISCOUNT,
  sub_total: line.unit_price * line.quantity,
  serial_no: EMPTY,
});

const setQuantity = (target: ScanTarget, line: ListedLine): void => {
  const stored = target.get(line.cart_id);
  // Negative quantities remove the line too, and this is decided before asking whether it is
  // stored.
  if (line.quantity <= 0) target.remove(line.cart_id);
  else target.write(line.cart_id, stored ? withQuantity(stored, line.quantity) : newLine(line));
};

/** Quantity 0 removes the line. */
export const v3db_insertIntoOrderCartFromModalList = (line: ListedLine, documentType: string): void => {
  setQuantity(cartTarget(heldDB(), documentType), line);
  // Emitted after the change, so that listeners reading the cart find the new quantity.
  EventBus.emit(EVENT_COMPANY, {});
};

/** Quantity 0 marks the line as deleted. */
export const v3db_insertIntoOrderItemFromModalList = (line: ListedLine, documentId: string): void =>
  setQuantity(documentTarget(heldDB(), documentId), line);
