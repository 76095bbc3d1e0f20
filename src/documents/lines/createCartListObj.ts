import { NOT_DELETED } from '@/foundation/constants/values';
import type { CartLine, DocumentLine } from '@/storage/readers/arrangedLines';
import type { CartListObj } from '../records';

/** Converts a line of the cart or of a saved document to the form that the cart displays. */
export const createCartListObj = (line: CartLine | DocumentLine): CartListObj => {
  if (!('order_item_id' in line)) return { ...line, status: NOT_DELETED, log: [] };
  const { random, order_item_id, unit_price } = line;
  return { ...line, random_id: random, cart_id: order_item_id, unit_price: unit_price ?? 0 };
};
