/*
 * Collects active products per catalogue group and finds groups by words in their texts.
 * activeMembers returns a lookup function over products it has already read, so asking for many
 * groups costs no further queries.
 */
import { among } from '../engine/conditions';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { holdsAll } from './wordSearch';

/** Products of catalogue groups, and search by group texts. */

export type Group = Row<'product_group_table_v2'>;

export interface CatalogGroup extends Pick<Group, 'grp_id' | 'grp_name' | 'grp_description' | 'grp_code'> {
  readonly grp_list: readonly Product[];
}

/** Reads the active products of all groups with one query. */
export const activeMembers = (db: CompanyStore, groups: readonly Group[]): ((group: Group) => Product[]) => {
  const ids = groups.map((group) => group.grp_id);
  // Each id starts with an empty list, so that the products found have a place to go and a group
  // without products gives [].
  const members = new Map<number, Product[]>(ids.map((id) => [id, []]));
  const products = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(among('product_group_id', ids))
    .all();
  for (const product of products) members.get(product.product_group_id ?? 0)?.push(product);
  return (group) => members.get(group.grp_id) ?? [];
};

export const catalogGroup = (group: Group, grp_list: readonly Product[]): CatalogGroup => ({
  grp_id: group.grp_id,
  grp_name: group.grp_name,
  grp_description: group.grp_description,
  grp_code: group.grp_code,
  grp_list,
});

export const SEARCHED = ['grp_name', 'grp_description', 'grp_code'] as const;

/** Groups with a text that contains every word. */
export const groupsHolding = (groups: readonly Group[], words: readonly string[]): Group[] => {
  // All words must occur in the same field: red in the name and tea in the description don't make
  // a match for both.
  const holds = holdsAll(words);
  return groups.filter((group) => SEARCHED.some((field) => holds(group[field])));
};
