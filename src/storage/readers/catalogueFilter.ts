import { MAX_NEG, MAX_POS } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { among } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';
import { groupsHolding } from './groupMembers';
import { wordsOf } from './wordSearch';

/** Filters catalogue groups by the tags and stock of their products. */

type Group = Row<'product_group_table_v2'>;
type Member = Pick<
  Row<'product_table'>,
  'product_group_id' | 'search_free_text' | 'product_current_quantity' | 'product_available_quantity'
>;

/** `MAX_NEG` stands for an open end. */
export interface StockRanges {
  readonly ready_stock: { readonly ready_from: number; readonly ready_to: number };
  readonly available_stock: { readonly avail_from: number; readonly avail_to: number };
}

export interface CatalogFilterValue {
  /** Selected values by tag name. */
  readonly tags?: Readonly<Record<string, readonly string[]>>;
  readonly ranges?: StockRanges;
  /** Description shown on the filter screen. */
  readonly condition?: string;
}

type Test = (member: Member) => boolean;

/** Counts matches across all tags, so two matches in one tag can make up for a missing one in another. */
const tagTest = (tags: NonNullable<CatalogFilterValue['tags']>): Test | undefined => {
  const chosen = Object.entries(tags).map(
    ([name, values]) => [name, values.map((value) => value.trim())] as const,
  );
  if (chosen.length === 0) return undefined;
  const passes = (text: string | null): boolean => {
    const own = (parseJson(text) || {}) as Readonly<Record<string, unknown>>;
    const matches = chosen.map(([name, values]) => {
      const found = own[name];
      const texts = Array.isArray(found) ? found.map((value) => String(value).trim()) : [found];
      return values.filter((value) => value !== '' && texts.includes(value)).length;
    });
    return matches.reduce((sum, count) => sum + count, 0) >= chosen.length;
  };
  // Thousands of products share a few sets of tags.
  const known = new Map<string | null, boolean>();
  return ({ search_free_text: text }) => {
    const before = known.get(text);
    if (before !== undefined) return before;
    const isPassed = passes(text);
    known.set(text, isPassed);
    return isPassed;
  };
};

const isWithin = (quantity: number | null, from: number, to: number): boolean => {
  const end = from > to ? MAX_POS : to;
  return (quantity ?? 0) >= from && (quantity ?? 0) <= end;
};

const rangeTest = ({ ready_stock, available_stock }: StockRanges): Test | undefined => {
  const { ready_from, ready_to } = ready_stock;
  const { avail_from, avail_to } = available_stock;
  if ([ready_from, ready_to, avail_from, avail_to].every((end) => end === MAX_NEG)) return undefined;
  return (member) =>
    isWithin(member.product_current_quantity, ready_from, ready_to) ||
    isWithin(member.product_available_quantity, avail_from, avail_to);
};

/** A group passes if one of its products passes every test. Without tags and ranges, the result is empty. */
export const filteredGroups = (
  db: CompanyStore,
  groups: readonly Group[],
  search: string,
  { tags, ranges }: CatalogFilterValue,
): Group[] => {
  const tests = [tags && tagTest(tags), ranges && rangeTest(ranges)].filter((test) => test !== undefined);
  if (tests.length === 0) return [];
  const found = groupsHolding(groups, wordsOf(search));
  const members = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(
      among(
        'product_group_id',
        found.map((group) => group.grp_id),
      ),
    )
    .pick('product_group_id', 'search_free_text', 'product_current_quantity', 'product_available_quantity');
  const passed = new Set<number | null>();
  for (const member of members) {
    const id = member.product_group_id;
    if (!passed.has(id) && tests.every((test) => test(member))) passed.add(id);
  }
  return found.filter((group) => passed.has(group.grp_id));
};
