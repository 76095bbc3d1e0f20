import { TAG_PACKAGE } from '@/foundation/constants/values';
import type { CartListObj, LineFields } from '../records';
import type { SameLine } from '../workingDocument';
import { hasMembers } from './lineAmount';

/** Which line more of the same goods can join. */

/** Sales, returns, exchanges and deliveries on behalf are never mixed. */
const MARKS = ['is_return', 'is_exchange', 'is_dob'] as const;

export type PriceField =
  'unit_uom' | 'unit_price' | 'discount_1' | 'discount_2' | 'discount_3' | 'mix_discount';

/** The one line of a product's that agrees in these fields; nothing when there are several. */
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

/** A product must not go into a line with members, be it one that goes by the same code. */
export const sellsSimply = (line: CartListObj, isPackage: boolean): boolean =>
  (isPackage ? line.parent === TAG_PACKAGE : !hasMembers(line)) && MARKS.every((mark) => !line[mark]);
