import { sumAmounts } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { LineFields } from '../records';
import { hasMembers, takesMoneyOffMembers } from './lineAmount';

/**
 * Lines with members are the sum of their members. These store quantities, totals and money off either for one
 * package or for all packages of the line, depending on the company's setting when the line was written.
 */

type Child = NonNullable<LineFields['children']>[number];

interface Package<Member> {
  readonly parent: string | null;
  readonly children: readonly Member[];
}

interface StoredLine<Member> extends Package<Member> {
  readonly quantity: number;
  readonly sub_total: number;
}

export const storesAllByDefault = (): boolean => isOn(flags.app_item_package_qty_multi);

/** Follows from the line's amount, because the setting may have changed since. */
export const storesAllPackages = ({
  quantity,
  sub_total,
  children,
}: Omit<StoredLine<Pick<Child, 'child_total'>>, 'parent'>): boolean => {
  const total = children.reduce((sum, { child_total }) => sum + (child_total ?? 0), 0);
  const distance = (amount: number): number => Math.abs(amount - sub_total);
  const lead = distance(total * quantity) - distance(total);
  return lead === 0 ? storesAllByDefault() : lead > 0;
};

export const multiplied = <Member extends Child>(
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

/** Members with the figures of all packages. */
export const membersInAll = <Member extends Child>(line: StoredLine<Member>): readonly Member[] =>
  hasMembers(line) && !storesAllPackages(line) ? multiplied(line, line.quantity) : line.children;

/** The price and amount of a line with these members. */
export const lineOfMembers = <Member extends Child>(
  children: readonly Member[],
  quantity: number,
  isForAll: boolean,
) => {
  const times = isForAll ? 1 : quantity;
  const sub_total = sumAmounts(children.map(({ child_total }) => (child_total ?? 0) * times));
  // Without the digits that a division adds, 93.3 / 3 is 31.1.
  const unit_price = Number((sub_total / (quantity || 1)).toPrecision(15));
  return { quantity, children, unit_price, sub_total };
};
