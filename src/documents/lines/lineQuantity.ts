import { inPieces } from '@/foundation/length/unitLength';
import type { CartListObj, LineFields } from '../records';
import { hasMembers, lengthOf, lineAmount } from './lineAmount';
import { lineOfMembers, multiplied, storesAllPackages } from './memberTotals';

/** Changes that follow from the quantity of a line. */

/** Cut goods are priced by the total length of all pieces. */
export const lengthFor = (line: Pick<CartListObj, 'unit_length'>, quantity: number): string | null => {
  const length = lengthOf(line);
  return length ? JSON.stringify(inPieces(length, quantity)) : line.unit_length;
};

/** Keeps price, discounts and remark. */
export const withQuantity = (
  line: Pick<CartListObj, 'quantity' | 'parent' | 'children' | 'sub_total'> &
    Parameters<typeof lineAmount>[0],
  quantity: number,
): LineFields => {
  if (hasMembers(line) && line.children.length > 0) {
    const isForAll = storesAllPackages(line);
    const children = isForAll ? multiplied(line, quantity / (line.quantity || 1)) : line.children;
    return lineOfMembers(children, quantity, isForAll);
  }
  const unit_length = lengthFor(line, quantity);
  return { quantity, unit_length, sub_total: lineAmount({ ...line, quantity, unit_length }) };
};
