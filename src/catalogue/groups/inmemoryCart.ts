import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import { leastPrice, type Member } from './groupMember';

/** The input for the members of a catalogue group, before it becomes a line of the document. */

/** Successive percentages. */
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

/** Input for all members. It stays in effect: each change applies all values again. */
export interface AllMembers extends Readonly<Record<Discount, string>> {
  readonly quantity: number;
  readonly price: string;
}

export interface InmemoryCart {
  /** By product code, in the order of entry. Members with a quantity of 0 are removed. */
  readonly rows: ReadonlyMap<string, EnteredRow>;
  /** Members that the user set to 0 individually. Input for all members skips them. */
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

/** Values as typed. A missing one keeps the current value. */
export interface MemberValues extends Readonly<Partial<Record<Discount, Amount>>> {
  readonly quantity?: Amount;
  readonly price?: Amount;
  readonly uom?: string;
  readonly remark?: string;
}

/**
 * Applies the values to the member's row. An empty discount or remark keeps the current one; an empty price
 * counts as 0.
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

/** The minimum price depends on the unit. */
export const isTooCheap = ({ quantity, price, uom }: EnteredRow, member: Member): boolean =>
  quantity > 0 && leastPrice(member, uom) > price;

/** Changes one member. Returns undefined if the price is below the allowed minimum. */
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

/**
 * A price applies to one unit, so a row keeps both together. A price for all members applies to their usual
 * unit.
 */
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

/** Changes the values for all members. */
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

/** Clears the input, but keeps excluding members that were set to 0 individually. */
export const resetAllQuantity = ({ recentlyDeleted }: InmemoryCart): InmemoryCart => ({
  ...emptyCart,
  recentlyDeleted,
});
