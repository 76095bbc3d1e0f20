import { fixed } from '@/foundation/helper/numbers';
import { inPieces } from '@/foundation/length/unitLength';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj, LineFields } from '../records';
import { hasMembers, lengthOf, lineAmount } from './lineAmount';

/** Another quantity of a line, and what follows from it. */

type Child = NonNullable<LineFields['children']>[number];

/** Members carry the quantities of all packages of their line, where the company wants that. */
export const timesPackages = <Member extends Child>(
  members: readonly Member[],
  packages: number,
): readonly Member[] =>
  isOn(flags.app_item_package_qty_multi)
    ? members.map((member) => ({
        ...member,
        child_qty: Number(fixed((member.child_qty || 1) * packages, 2)),
        child_total: Number(fixed((member.child_total ?? 0) * packages)),
      }))
    : members;

/** Cut goods cost by the length of all pieces together. */
export const lengthFor = (line: Pick<CartListObj, 'unit_length'>, quantity: number): string | null => {
  const length = lengthOf(line);
  return length ? JSON.stringify(inPieces(length, quantity)) : line.unit_length;
};

/** The line keeps its price, discounts and remark. */
export const withQuantity = (
  line: Pick<CartListObj, 'quantity' | 'parent' | 'children'> & Parameters<typeof lineAmount>[0],
  quantity: number,
): LineFields => {
  const unit_length = lengthFor(line, quantity);
  return {
    quantity,
    unit_length,
    sub_total: lineAmount({ ...line, quantity, unit_length }),
    ...(hasMembers(line) && { children: timesPackages(line.children, quantity / (line.quantity || 1)) }),
  };
};
