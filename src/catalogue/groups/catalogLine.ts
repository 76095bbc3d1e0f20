import { type EnteredMember, lineWithMembers, type MembersHead } from '@/documents/lines/lineWithMembers';
import { membersInAll } from '@/documents/lines/memberTotals';
import type { CartListObj } from '@/documents/records';
import { TAG_CATALOG } from '@/foundation/constants/values';
import { percentFor } from '@/foundation/discounts/percentages';
import type { Member } from './groupMember';
import { type EnteredRow, emptyCart, type InmemoryCart } from './inmemoryCart';

/** Converts between a document line and the entered members of a group. */

type Child = CartListObj['children'][number];

/** Other lines can have another kind of discount, so their discount is derived from the amount. */
const discountsOf = (line: CartListObj, child: Child): Pick<EnteredRow, 'disc1' | 'disc2' | 'disc3'> => {
  if (line.parent === TAG_CATALOG) {
    return { disc1: child.child_disc_1 ?? 0, disc2: child.child_disc_2 ?? 0, disc3: child.child_disc_3 ?? 0 };
  }
  const gross = (child.child_unit_price ?? 0) * (child.child_qty ?? 0);
  return { disc1: percentFor(gross, Math.max(gross - (child.child_total ?? 0), 0)), disc2: 0, disc3: 0 };
};

/** Combines the members of all packages on the line, as it is saved as a single package. */
export const cartOfLine = (line: CartListObj): InmemoryCart => {
  const rows = membersInAll(line).map((child): [string, EnteredRow] => [
    child.child_code ?? '',
    {
      code: child.child_code ?? '',
      name: child.child_name ?? '',
      desc: child.child_desc ?? '',
      price: child.child_unit_price ?? 0,
      quantity: child.child_qty ?? 0,
      uom: child.child_uom ?? '',
      ...discountsOf(line, child),
      sub_total: child.child_total ?? 0,
      remark: child.child_remark ?? '',
    },
  ]);
  return { ...emptyCart, rows: new Map(rows) };
};

/**
 * Returns members of the line that the group no longer contains. They still count towards the total, so they
 * must be visible.
 */
export const unlistedMembers = (line: CartListObj, listed: readonly Member[]): readonly Member[] => {
  const codes = new Set(listed.map((member) => member.product_code));
  return [...cartOfLine(line).rows.values()]
    .filter(({ code }) => !codes.has(code))
    .map((row) => ({
      product_id: null,
      product_code: row.code,
      product_name: row.name,
      product_desc: row.desc,
      product_remark: null,
      search_price: row.price,
      search_min_price: 0,
      search_uom: row.uom,
      product_current_quantity: 0,
      product_available_quantity: 0,
      outstanding_so_quantity: 0,
    }));
};

const memberOf = (row: EnteredRow): EnteredMember => ({
  code: row.code,
  name: row.name,
  remark: '',
  description: row.desc,
  quantity: row.quantity,
  price: row.price,
  total: row.sub_total,
  uom: row.uom,
  salesperson_remark: row.remark,
  child_disc_1: row.disc1,
  child_disc_2: row.disc2,
  child_disc_3: row.disc3,
});

/** Returns a line for the document's `put`. */
export const catalogLine = (head: MembersHead, { rows }: InmemoryCart) =>
  lineWithMembers(TAG_CATALOG, head, [...rows.values()].map(memberOf), 1);
