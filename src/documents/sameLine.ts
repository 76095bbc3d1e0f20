import { hasMembers } from './lineAmount';
import type { CartListObj, LineFields } from './records';
import type { SameLine } from './workingDocument';

/** Which line more of the same goods can join. */

/** Sales, returns, exchanges and deliveries on behalf are never mixed. */
const MARKS = ['is_return', 'is_exchange', 'is_dob'] as const;

type Field = 'unit_uom' | 'unit_price' | 'discount_1' | 'discount_2' | 'discount_3' | 'mix_discount';

/** The one line of the same product that agrees in these fields; nothing when there are several. */
export const sameLine = (
  lines: readonly CartListObj[],
  line: LineFields,
  fields: readonly Field[],
): SameLine | undefined => {
  const found = lines.filter(
    (other) =>
      other.product_code === line.product_code &&
      !hasMembers(other) &&
      MARKS.every((mark) => Boolean(other[mark]) === Boolean(line[mark])) &&
      fields.every((field) => (other[field] || 0) === (line[field] || 0)),
  );
  const [only] = found;
  return only && found.length === 1 ? { id: only.cart_id, quantity: only.quantity } : undefined;
};
