import { TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/flags';
import { fixed } from '@/foundation/helper/numbers';
import { inPieces } from '@/foundation/length/unitLength';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj, LineFields } from '../records';
import { lengthOf, lineAmount } from './lineAmount';

/** Another quantity of a line, and what follows from it. */

type Child = NonNullable<LineFields['children']>[number];

/** Members carry the quantities of all packages of their line, where the company wants that. */
export const timesPackages = (members: readonly Child[], packages: number): readonly Child[] =>
  isOn(flags.app_item_package_qty_multi)
    ? members.map((member) => ({
        ...member,
        child_qty: Number(fixed((member.child_qty || 1) * packages, 2)),
        child_total: Number(fixed((member.child_total ?? 0) * packages)),
      }))
    : members;

/** The line keeps its price, discounts and remark. */
export const withQuantity = (
  line: Pick<CartListObj, 'quantity' | 'parent' | 'children'> & Parameters<typeof lineAmount>[0],
  quantity: number,
): LineFields => {
  const hasMembers = line.parent === TAG_PACKAGE || line.parent === TAG_GROUP;
  const length = lengthOf(line);
  const unit_length = length ? JSON.stringify(inPieces(length, quantity)) : line.unit_length;
  return {
    quantity,
    unit_length,
    sub_total: lineAmount({ ...line, quantity, unit_length }),
    ...(hasMembers && { children: timesPackages(line.children, quantity / (line.quantity || 1)) }),
  };
};
