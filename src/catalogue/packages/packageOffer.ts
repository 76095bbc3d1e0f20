/*
 * Builds the editable form of a package or group and turns it into a document line and back. An
 * offer comes from the package table, from an active product group, or from an existing line, and
 * it holds its members' quantities and totals for one package. Edits return new offers and leave
 * the old one unchanged. `lineOfOffer` then adds the number of packages, so per-package figures
 * must not be multiplied before that step.
 */
import { takesMoneyOffMembers } from '@/documents/lines/lineAmount';
import { lineWithMembers, type MembersHead, type MembersTag } from '@/documents/lines/lineWithMembers';
import { storesAllPackages } from '@/documents/lines/memberTotals';
import { packageMembers } from '@/documents/lines/packageMembers';
import type { CartListObj } from '@/documents/records';
import { TAG_CATALOG, TAG_GROUP, TAG_PACKAGE, UOM } from '@/foundation/constants/values';
import { readNumber } from '@/foundation/helper/numbers';
import { ownPrice, stepFor } from '@/products/pricing/memberPrices';
import { getPkgArr } from '@/storage/readers/packages';
import type { CompanyStore } from '@/storage/schema/tables';
import { type MemberEntry, offeredAt } from './memberEntry';

/** A package or group that is being edited before it becomes a line. */
export interface Offer {
  /**
   * Becomes the line's `parent`, from which `offerOfLine` reads it back. It also decides whether
   * removing a member changes the prices of the others.
   */
  readonly tag: MembersTag;
  /**
   * For groups, `code` is also the key under which price steps are looked up, so it has to survive
   * every edit.
   */
  readonly head: MembersHead;
  /** The members of a single package. */
  readonly members: readonly MemberEntry[];
}

/** Returns undefined if the package is no longer sold or is empty. */
export const packageOffer = (db: CompanyStore, code: string): Offer | undefined => {
  const found = db.get('product_package', code);
  if (found?.pkg_status !== 1) return undefined;
  // The check for emptiness comes after the members are expanded, since a package with details can
  // still end up with no members.
  const members = getPkgArr([found], db).flatMap(packageMembers);
  if (members.length === 0) return undefined;
  // An empty `pkg_uom` falls through `||` to the unit of the last member that has a price, and to
  // `UOM` if no member has one.
  const head = {
    code,
    name: found.pkg_name ?? '',
    description: found.pkg_desc ?? '',
    remark: found.pkg_remark ?? '',
    uom: found.pkg_uom || (members.findLast((member) => member.price)?.uom ?? UOM),
  };
  return { tag: TAG_PACKAGE, head, members };
};

/** Returns undefined if the group is empty, or has no main product to sell it under. */
export const groupOffer = (db: CompanyStore, code: string, custCode: string): Offer | undefined => {
  // A group needs both an active group record and a product with the same code, because the head
  // takes its name and description from that product.
  const group = db.from('product_group_table_v2').where({ grp_code: code, active_status: 1 }).first();
  const leader = db.get('product_table', code);
  if (!group || !leader) return undefined;
  const products = db
    .from('product_table')
    .where({ product_group_id: group.grp_id, product_status: 1 })
    .all();
  if (products.length === 0) return undefined;
  // The step depends on how many active products the group has. If one applies, its price and unit
  // replace those of every member.
  const step = stepFor(db, code, products.length, custCode);
  const members = products.map((product): MemberEntry => {
    const { price, uom } = step ?? ownPrice(product);
    const member = {
      code: product.product_code,
      name: product.product_name ?? '',
      remark: product.product_remark ?? '',
      description: product.product_desc ?? '',
      salesperson_remark: '',
      ...{ quantity: 1, price, uom, total: 0 },
    };
    return offeredAt(member, price, uom);
  });
  const head = {
    code,
    name: leader.product_name ?? '',
    description: leader.product_desc ?? '',
    remark: '',
    uom: step?.uom || (leader.search_uom ?? ''),
  };
  return { tag: TAG_GROUP, head, members };
};

const isTag = (parent: string | null): parent is MembersTag =>
  parent === TAG_PACKAGE || parent === TAG_GROUP || parent === TAG_CATALOG;

/** Converts a line of a document, with quantities per package. */
export const offerOfLine = (line: CartListObj): Offer => {
  // Lines that store figures for all packages are divided back to one: with 2 packages, a stored
  // quantity of 6 and total of 50 become 3 and 25. A quantity of 0 or null counts as 1, which
  // avoids dividing by zero.
  const packages = storesAllPackages(line) ? line.quantity || 1 : 1;
  // Only `child_disc_1` can be an amount of money that grows with the packages. A percentage must
  // stay undivided, or 10 would turn into 5 on a line with 2 packages.
  const discountPackages = takesMoneyOffMembers(line) ? packages : 1;
  const members = line.children.map(
    (child): MemberEntry => ({
      code: child.child_code ?? '',
      name: child.child_name ?? '',
      remark: child.child_desc ?? '',
      description: child.child_desc ?? '',
      quantity: (child.child_qty ?? 0) / packages,
      price: child.child_unit_price,
      total: (child.child_total ?? 0) / packages,
      uom: child.child_uom ?? '',
      salesperson_remark: child.child_remark ?? '',
      child_disc_1: (child.child_disc_1 ?? 0) / discountPackages,
      child_disc_2: child.child_disc_2 ?? 0,
      child_disc_3: child.child_disc_3 ?? 0,
      child_mix_discount: child.child_mix_discount ?? '',
    }),
  );
  const head = {
    code: line.product_code ?? '',
    name: line.product_name ?? '',
    description: line.product_desc ?? '',
    remark: line.product_remark ?? '',
    uom: line.unit_uom ?? '',
  };
  const tag = isTag(line.parent) ? line.parent : TAG_PACKAGE;
  return { tag, head, members };
};

/**
 * Updates the prices after the size of the group has changed. If no special price applies to the new size,
 * members with the previous special price return to their own price.
 */
const repriced = (
  db: CompanyStore,
  { head, members }: Offer,
  countBefore: number,
  custCode: string,
): readonly MemberEntry[] => {
  const before = stepFor(db, head.code, countBefore, custCode);
  const now = stepFor(db, head.code, members.length, custCode);
  return members.map((member) => {
    // Price and unit must both match the old step. The price goes through `readNumber` first
    // because an edited member can hold it as typed text.
    const hadStep = before && readNumber(member.price) === before.price && member.uom === before.uom;
    // Without a step before or now, the member is kept as it is, including a price typed by hand.
    // A step for the new size overwrites typed prices too.
    if (!now && !hadStep) return member;
    const { price, uom } = now ?? ownPrice(db.get('product_table', member.code));
    return offeredAt(member, price, uom);
  });
};

/** Returns undefined if no member would remain. */
export const withoutMember = (
  db: CompanyStore,
  offer: Offer,
  gone: MemberEntry,
  custCode: string,
): Offer | undefined => {
  // Code and name must both match, so another member with the same code but a different name
  // stays.
  const members = offer.members.filter(({ code, name }) => code !== gone.code || name !== gone.name);
  if (members.length === 0) return undefined;
  const smaller = { ...offer, members };
  // Members of a package keep their prices. Other offers pass the count from before the removal,
  // so that `repriced` can recognise the previous step.
  return offer.tag === TAG_PACKAGE
    ? smaller
    : { ...smaller, members: repriced(db, smaller, offer.members.length, custCode) };
};

export const lineOfOffer = ({ tag, head, members }: Offer, packages: number) =>
  lineWithMembers(tag, head, members, packages);
