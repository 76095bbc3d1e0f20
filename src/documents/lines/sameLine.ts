import { TAG_PACKAGE } from '@/foundation/constants/values';
import type { CartListObj, LineFields } from '../records';
import type { SameLine } from '../workingDocument';
import { hasMembers } from './lineAmount';

/** Finds the line that more of the same product can be added to. */

/** Sales, returns, exchanges and deliveries on behalf have separate lines. */
const MARKS = ['is_return', 'is_exchange', 'is_dob'] as const;

export type PriceField =
  'unit_uom' | 'unit_price' | 'discount_1' | 'discount_2' | 'discount_3' | 'mix_discount';

/** The only line that matches in these fields; `undefined` if there are several. */
export const sameLine = (
  linesOfProduct: readonly CartListObj[],
  line: LineFields,
  fields: readonly PriceField[],
): SameLine | undefined => {
  const [found, ...others] = linesOfProduct.filter(
    (other) =>
      !hasMembers(other) &&
      MARKS.every((mark) => Boolean(other[mark]) === Boolean(line[mark])) &&
      fields.every((field) => (other[field] || 0) === (line[field] || 0)),
  );
  return found && others.length === 0 ? { id: found.cart_id, quantity: found.quantity } : undefined;
};

/**
 * Whether pieces can be added without asking for details, such as a colour. A package can have the same code as
 * a product, so lines with members are excluded for products.
 */
export const sellsSimply = (line: CartListObj, isPackage: boolean): boolean =>
  (isPackage ? line.parent === TAG_PACKAGE : !hasMembers(line)) &&
  line.attributes.length === 0 &&
  MARKS.every((mark) => !line[mark]);
