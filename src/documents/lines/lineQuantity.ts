import { fixed } from '@/foundation/helper/numbers';
import { inPieces } from '@/foundation/length/unitLength';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj, LineFields } from '../records';
import { hasMembers, lengthOf, lineAmount, takesMoneyOffMembers } from './lineAmount';

/** Changes that follow from the quantity of a line. */

type Child = NonNullable<LineFields['children']>[number];

interface Package<Member> {
  readonly parent: string | null;
  readonly children: readonly Member[];
}

const multiplied = <Member extends Child>(
  { parent, children }: Package<Member>,
  packages: number,
): readonly Member[] => {
  const hasMoneyOff = takesMoneyOffMembers({ parent });
  return children.map((member) => ({
    ...member,
    child_qty: Number(fixed((member.child_qty || 1) * packages, 2)),
    child_total: Number(fixed((member.child_total ?? 0) * packages)),
    ...(hasMoneyOff && { child_disc_1: Number(fixed((member.child_disc_1 ?? 0) * packages)) }),
  }));
};

/** If the company setting is on, members store quantities and money off for all packages of the line. */
export const timesPackages = <Member extends Child>(
  line: Package<Member>,
  packages: number,
): readonly Member[] => (isOn(flags.app_item_package_qty_multi) ? multiplied(line, packages) : line.children);

/** Member quantities for all packages of a line, for printouts that don't show the number of packages. */
export const membersInAll = <Member extends Child>(
  line: Package<Member> & { readonly quantity: number },
): readonly Member[] =>
  hasMembers(line) && !isOn(flags.app_item_package_qty_multi)
    ? multiplied(line, line.quantity)
    : line.children;

/** Cut goods are priced by the total length of all pieces. */
export const lengthFor = (line: Pick<CartListObj, 'unit_length'>, quantity: number): string | null => {
  const length = lengthOf(line);
  return length ? JSON.stringify(inPieces(length, quantity)) : line.unit_length;
};

/** Keeps price, discounts and remark. */
export const withQuantity = (
  line: Pick<CartListObj, 'quantity' | 'parent' | 'children'> & Parameters<typeof lineAmount>[0],
  quantity: number,
): LineFields => {
  const unit_length = lengthFor(line, quantity);
  return {
    quantity,
    unit_length,
    sub_total: lineAmount({ ...line, quantity, unit_length }),
    ...(hasMembers(line) && { children: timesPackages(line, quantity / (line.quantity || 1)) }),
  };
};
