import { TAG_CATALOG, type TAG_GROUP, TAG_PACKAGE } from '@/foundation/constants/values';
import { NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { inCapitals } from '@/foundation/helper/text';
import type { OrderChild, ProductChild, ProductParent } from '../records';
import { lineOfMembers, multiplied, storesAllByDefault } from './memberTotals';

/** Creates the line for a package, an item group or a catalogue group. */

export type MembersTag = typeof TAG_PACKAGE | typeof TAG_GROUP | typeof TAG_CATALOG;

export type MembersHead = Pick<ProductParent, 'code' | 'name' | 'description' | 'remark' | 'uom'>;

/** A member as entered in the form; quantities and prices may still be texts. */
export interface EnteredMember extends Omit<ProductChild, 'parent' | 'quantity' | 'price' | 'total'> {
  readonly quantity: Amount;
  readonly price: Amount;
  /** After its own discounts; see `memberAmount`. */
  readonly total: Amount;
}

const positive = (value: Amount): number => Math.max(readNumber(value) || 0, 0);

/** An empty quantity counts as 1; 0 leaves the member out. */
const quantityOf = ({ quantity }: EnteredMember): number =>
  String(quantity ?? '').trim() === '' ? 1 : positive(quantity);

const childOf =
  (tag: MembersTag, child_parent: string) =>
  (member: EnteredMember): OrderChild => ({
    child_name: member.name,
    child_code: member.code,
    child_desc: tag === TAG_CATALOG ? member.description : member.remark,
    child_parent,
    child_salesperson_remark:
      tag === TAG_CATALOG ? member.salesperson_remark : inCapitals(member.salesperson_remark),
    child_qty: quantityOf(member),
    child_unit_price: positive(member.price),
    child_total: positive(member.total),
    child_uom: member.uom,
    child_disc_1: member.child_disc_1 ?? 0,
    child_disc_2: member.child_disc_2 ?? 0,
    child_disc_3: member.child_disc_3 ?? 0,
    child_mix_discount: member.child_mix_discount ?? '',
  });

/**
 * Creates the fields for a document's `put`. Members and their totals refer to one package; `quantity` is the
 * number of packages. `children` is empty if no member has a quantity, and the line must not be added then.
 */
export const lineWithMembers = (
  tag: MembersTag,
  head: MembersHead,
  members: readonly EnteredMember[],
  quantity: number,
) => {
  const chosen = members.filter((member) => quantityOf(member) > 0).map(childOf(tag, head.code));
  const isForAll = storesAllByDefault();
  const children = isForAll ? multiplied({ parent: tag, children: chosen }, quantity) : chosen;
  return {
    product_code: head.code,
    product_name: head.name,
    product_desc: head.description,
    product_remark: head.remark,
    ...lineOfMembers(children, quantity, isForAll),
    unit_uom: head.uom,
    ...NO_DISCOUNT,
    isPackage: tag === TAG_PACKAGE,
    parent: tag,
    hasFoc: false,
  };
};
