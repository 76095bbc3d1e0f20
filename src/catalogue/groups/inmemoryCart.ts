import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import { leastPrice, type Member } from './members';

/** What is entered for the members of a catalogue group until it becomes one line of the document. */

/** Percentages, one after the other. */
export const DISCOUNTS = ['disc1', 'disc2', 'disc3'] as const;
type Discount = (typeof DISCOUNTS)[number];

export interface EnteredRow extends Readonly<Record<Discount, number>> {
  readonly code: string;
  readonly name: string;
  readonly desc: string;
  readonly price: number;
  readonly quantity: number;
  readonly uom: string;
  readonly sub_total: number;
  readonly remark: string;
}

/** What is typed for all members at once. It stays in force: each later change of it applies all of it again. */
export interface AllMembers extends Readonly<Record<Discount, string>> {
  readonly quantity: number;
  readonly price: string;
}

export interface InmemoryCart {
  /** By product code, in the order in which they were first entered; none has a quantity of 0. */
  readonly rows: ReadonlyMap<string, EnteredRow>;
  /** Members that were set to 0 by themselves: what is entered for all leaves them alone. */
  readonly recentlyDeleted: ReadonlySet<string>;
  readonly all: AllMembers;
}

const NOTHING_FOR_ALL: AllMembers = { quantity: 0, price: '', disc1: '', disc2: '', disc3: '' };

export const emptyCart: InmemoryCart = { rows: new Map(), recentlyDeleted: new Set(), all: NOTHING_FOR_ALL };

const isSet = (value: Amount): boolean =>
  value !== undefined && value !== null && value !== '' && value !== 0;

const figure = (value: Amount): number => Math.max(readNumber(value) || 0, 0);

type Figures = Omit<EnteredRow, 'code' | 'name' | 'desc' | 'sub_total'>;

const rowOf = (member: Member, figures: Figures): EnteredRow => {
  const { quantity, price, disc1, disc2, disc3 } = figures;
  return {
    code: member.product_code,
    name: member.product_name ?? '',
    desc: member.product_desc ?? '',
    ...figures,
    sub_total: Number(calculateThreeDicount(quantity, price, disc1, disc2, disc3, true)),
  };
};

/** As they are typed; left out, the member keeps what it has. */
export interface MemberValues extends Readonly<Partial<Record<Discount, Amount>>> {
  readonly quantity?: Amount;
  readonly price?: Amount;
  readonly uom?: string;
  readonly remark?: string;
}

/**
 * The member's row with these values. An emptied discount or remark keeps the earlier one, an emptied price
 * is 0.
 */
export const changedRow = (row: EnteredRow | undefined, member: Member, values: MemberValues): EnteredRow => {
  const discount = (name: Discount): number =>
    isSet(values[name]) ? figure(values[name]) : (row?.[name] ?? 0);
  return rowOf(member, {
    quantity: figure(values.quantity ?? row?.quantity),
    price: figure(values.price ?? row?.price ?? member.search_price),
    uom: values.uom || row?.uom || (member.search_uom ?? ''),
    disc1: discount('disc1'),
    disc2: discount('disc2'),
    disc3: discount('disc3'),
    remark: values.remark || (row?.remark ?? ''),
  });
};

/** A unit of its own has a minimum of its own. */
export const isTooCheap = ({ quantity, price, uom }: EnteredRow, member: Member): boolean =>
  quantity > 0 && leastPrice(member, uom) > price;

/** One member's change. Nothing when the company doesn't sell it at that price. */
export const onQuantityChanged = (
  cart: InmemoryCart,
  member: Member,
  values: MemberValues,
): InmemoryCart | undefined => {
  const code = member.product_code;
  const row = changedRow(cart.rows.get(code), member, values);
  if (isOn(flags.restrict_minprice) && isTooCheap(row, member)) return undefined;
  const rows = new Map(cart.rows);
  const recentlyDeleted = new Set(cart.recentlyDeleted);
  if (row.quantity > 0) {
    rows.set(code, row);
    recentlyDeleted.delete(code);
  } else {
    rows.delete(code);
    recentlyDeleted.add(code);
  }
  return { ...cart, rows, recentlyDeleted };
};

/** A price goes with its unit: a row keeps both, and one that is typed for all is that of the usual unit. */
const priceForAll = (
  { price }: AllMembers,
  isPriceTyped: boolean,
  row: EnteredRow | undefined,
  member: Member,
): Pick<EnteredRow, 'price' | 'uom'> => {
  const typed = figure(price);
  if (typed === 0 && !isPriceTyped && row && row.price > 0) return row;
  return { price: typed || (member.search_price ?? 0), uom: member.search_uom ?? '' };
};

/** A change of what is entered for all members. */
export const overallAdd = (
  cart: InmemoryCart,
  members: readonly Member[],
  change: Partial<AllMembers>,
): InmemoryCart => {
  const all = { ...cart.all, ...change };
  const rows = new Map(cart.rows);
  for (const member of members) {
    const code = member.product_code;
    if (cart.recentlyDeleted.has(code)) continue;
    const row = rows.get(code);
    const quantity = change.quantity ?? row?.quantity ?? 0;
    if (quantity <= 0) {
      rows.delete(code);
      continue;
    }
    const discount = (name: Discount): number =>
      name in change || isSet(all[name]) ? figure(all[name]) : (row?.[name] ?? 0);
    const { price, uom } = priceForAll(all, 'price' in change, row, member);
    const discounts = { disc1: discount('disc1'), disc2: discount('disc2'), disc3: discount('disc3') };
    rows.set(code, rowOf(member, { quantity, price, uom, ...discounts, remark: row?.remark ?? '' }));
  }
  return { rows, all, recentlyDeleted: change.quantity === 0 ? new Set() : cart.recentlyDeleted };
};

/** Members that were set to 0 by themselves stay so. */
export const resetAllQuantity = ({ recentlyDeleted }: InmemoryCart): InmemoryCart => ({
  ...emptyCart,
  recentlyDeleted,
});
