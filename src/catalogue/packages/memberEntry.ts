import { memberAmount } from '@/documents/lines/lineAmount';
import type { EnteredMember } from '@/documents/lines/lineWithMembers';
import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';
import { flags } from '@/foundation/state/flags';
import { assigned } from '@/products/pricing/formula';

/** A member of a package or group while the user edits it. */
export interface MemberEntry extends EnteredMember {
  /** Set only by the company's own formulas. */
  readonly sums?: {
    /** Applies while the price field is empty. */
    readonly displayUnitPrice: number;
    /** If set, it is charged instead of the quantity. */
    readonly unit_length: number;
    /** 0 for a percentage. */
    readonly selectedDiscountIdx: number;
  };
}

const NO_SUMS = { displayUnitPrice: 0, unit_length: 0, selectedDiscountIdx: 1 };

const isEmpty = (value: MemberEntry['price']): boolean => String(value ?? '').trim() === '';

const numberIn = (value: MemberEntry['price'], whenEmpty = 0): number =>
  isEmpty(value) ? whenEmpty : readNumber(value) || 0;

/** Applies the company's own formulas, which can change only these figures. */
const afterSums = (member: MemberEntry): MemberEntry => {
  const sums = flags.apr_custom_calc;
  if (typeof sums !== 'string' || sums.trim() === '') return member;
  const before = {
    ...(member.sums ?? NO_SUMS),
    quantityVal: numberIn(member.quantity, 1),
    unitPrice: numberIn(member.price),
    discount_1_amt: member.child_disc_1 ?? 0,
    discount_2_amt: member.child_disc_2 ?? 0,
    discount_3_amt: member.child_disc_3 ?? 0,
    // Formulas can assign it, but the amount is always calculated from the other figures.
    total: 0,
  };
  const after = assigned(sums, before);
  const { displayUnitPrice, unit_length, selectedDiscountIdx } = after;
  return {
    ...member,
    // Keeps the text that the user is typing, unless a formula changed the value.
    quantity: after.quantityVal === before.quantityVal ? member.quantity : after.quantityVal,
    price: after.unitPrice === before.unitPrice ? member.price : after.unitPrice,
    child_disc_1: after.discount_1_amt,
    child_disc_2: after.discount_2_amt,
    child_disc_3: after.discount_3_amt,
    sums: { displayUnitPrice, unit_length, selectedDiscountIdx },
  };
};

const withAmount = (member: MemberEntry): MemberEntry => {
  const { displayUnitPrice, unit_length, selectedDiscountIdx } = member.sums ?? NO_SUMS;
  const total = memberAmount({
    quantity: unit_length || numberIn(member.quantity, 1),
    price: numberIn(member.price, displayUnitPrice),
    discount_method: selectedDiscountIdx === 0 ? API_DiscountPercentType : API_DiscountMoneyType,
    child_disc_1: member.child_disc_1 ?? 0,
    child_disc_2: member.child_disc_2 ?? 0,
    child_disc_3: member.child_disc_3 ?? 0,
    child_mix_discount: member.child_mix_discount ?? '',
  });
  return { ...member, total };
};

/** Applies the changes and updates the amount. */
export const changedMember = (
  member: MemberEntry,
  change: Partial<Pick<MemberEntry, 'quantity' | 'price' | 'child_mix_discount'>>,
): MemberEntry => withAmount(afterSums({ ...member, ...change }));

/** Sets a price of the back office, without applying the company's own formulas. */
export const offeredAt = (member: MemberEntry, price: number, uom: string): MemberEntry =>
  withAmount({ ...member, price, uom });
