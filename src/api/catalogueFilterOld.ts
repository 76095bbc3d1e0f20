/*
 * Narrows product groups by search words, tags and stock. filterGroups applies them in that order,
 * so products are read just for the groups that passed the words and tags. Stock is judged product
 * by product, and a group stays if one product fits both ranges. getFilteredGroups is a separate
 * route that looks for tag values in product remarks.
 */
import { readNumber } from '@/foundation/helper/numbers';
import { groupBy } from '@/foundation/helper/records';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeMembers, groupsHolding } from '@/storage/readers/groupMembers';
import { holdsAll, wordsOf } from '@/storage/readers/wordSearch';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Older catalogue filter whose tags are texts such as "colour:red". */

type Group = Row<'product_group_table_v2'>;
/**
 * The columns the stock check needs; the query in withStock picks the same four.
 */
type Member = Pick<
  Row<'product_table'>,
  'product_group_id' | 'product_status' | 'product_current_quantity' | 'product_available_quantity'
>;
/**
 * Limits may arrive as text, so they are converted before any comparison.
 */
type End = number | string;

interface CatalogFilterOld {
  readonly tags?: readonly string[];
  /** 0 means no limit. */
  readonly ready_stock?: { readonly ready_from: End; readonly ready_to: End };
  readonly available_stock?: { readonly avail_from: End; readonly avail_to: End };
}

/**
 * Upper limit for a range that is open at the top.
 */
const NO_END = 9_999_999;

/**
 * "colour:red" gives "red", and a tag without a colon is its own value.
 */
const tagValue = (tag: string): string => tag.split(':')[1] ?? tag;

/** The groups with an active product whose remark contains all tag values. */
export const getFilteredGroups = (tags: readonly string[], groups: readonly Group[]): Promise<Group[]> =>
  withCompanyDB((db) => {
    // All values must be in the remark of one product: "colour:red" and "size:L" spread over two
    // products do not match.
    const holds = holdsAll(tags.map(tagValue));
    const membersOf = activeMembers(db, groups);
    return groups.filter((group) => membersOf(group).some((member) => holds(member.product_remark)));
  }, []);

/** The group's filter text must contain at least one value for each tag name. */
const withTags = (groups: readonly Group[], tags: readonly string[]): Group[] => {
  // "colour:red", "colour:blue" and "size:L" become two lists, so a group needs red or blue, and
  // also L. The names themselves are not looked up in the filter text.
  const names = Object.values(groupBy(tags, (tag) => tag.split(':')[0] ?? ''));
  // Without tags every group passes; with tags, a group without filter text never does. Upper and
  // lower case matter here.
  return groups.filter((group) =>
    names.every((values) => values.some((tag) => group.grp_filter?.includes(tagValue(tag)))),
  );
};

/** Two limits of 0 match everything; missing limits match nothing. */
const within = (
  members: readonly Member[],
  field: 'product_current_quantity' | 'product_available_quantity',
  from: End | undefined,
  to: End | undefined,
): readonly Member[] => {
  const ends = [readNumber(from), readNumber(to)] as const;
  // Returns the members untouched, inactive products included, since the status is checked further
  // down.
  if (ends.every((end) => end === 0)) return members;
  // Negative limits given as −2 to −5 are read as −5 to −2; otherwise the range would be empty.
  const isSwapped = ends[0] < 0 && ends[1] < 0 && ends[0] > ends[1];
  const [low, high] = isSwapped ? [ends[1], ends[0]] : ends;
  // From 5 to 0 means 5 and up. A reversed range such as 10 to 5 keeps its lower limit and also
  // becomes open at the top.
  const top = high === 0 || low > high ? NO_END : high;
  return members.filter((member) => {
    // An unknown quantity becomes NaN, which fails both comparisons, so the product is left out.
    const quantity = member[field] ?? Number.NaN;
    return member.product_status === 1 && quantity >= low && quantity <= top;
  });
};

const withStock = (
  db: CompanyStore,
  groups: readonly Group[],
  filter: CatalogFilterOld,
): Set<number | null> => {
  const all = db
    .from('product_table')
    .where(
      among(
        'product_group_id',
        groups.map((group) => group.grp_id),
      ),
    )
    .pick('product_group_id', 'product_status', 'product_current_quantity', 'product_available_quantity');
  const { available_stock, ready_stock } = filter;
  const available = within(
    all,
    'product_available_quantity',
    available_stock?.avail_from,
    available_stock?.avail_to,
  );
  // Works on what the first range left over, so the same product must fit both. One with 8
  // available but 0 ready fails a ready stock from 5.
  const ready = within(available, 'product_current_quantity', ready_stock?.ready_from, ready_stock?.ready_to);
  return new Set(ready.map((member) => member.product_group_id));
};

/** Returns an empty list if the filter has no effect. */
export const filterGroups = (
  groups: readonly Group[],
  search: string,
  filter: CatalogFilterOld,
): Promise<Group[]> =>
  withCompanyDB((db) => {
    const words = wordsOf(search);
    const tags = filter.tags ?? [];
    // Comes before the stock check, which reads products for these groups only.
    const named = withTags(groupsHolding(groups, words), tags);
    const stocked = withStock(db, named, filter);
    const isNarrowed = words.length > 0 || tags.length > 0 || stocked.size > 0;
    if (!isNarrowed) return [];
    // An empty set switches the stock condition off. Missing limits match no product, and
    // filtering by that would lose the groups found by words and tags.
    const found = stocked.size > 0 ? named.filter((group) => stocked.has(group.grp_id)) : named;
    // groupsHolding and withTags do not look at the status here, so inactive groups are dropped at
    // the end.
    return found.filter((group) => group.active_status === 1);
  }, []);
