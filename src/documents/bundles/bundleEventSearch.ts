/*
 * Finds bundle events by walking down from event to segment to item and stopping at the first
 * level whose texts match, so an event can yield one result for itself or several for its
 * contents. Words are alternatives: one match is enough. The product texts are loaded once before
 * the walk and looked up by code at the item level. Each result carries its level, 1 to 3, and the
 * words searched.
 */
import { jstring } from '@/foundation/JString';
import { SearchResultObj } from '@/foundation/state/SearchResultObj';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Searches promotional bundles, their segments and the products in them. */

type BundleEvent = Row<'bundle_events'>;
type Segment = Row<'bundle_event_dtl'>;
type Item = Row<'bundle_event_subdtl'>;
type BundleResult = SearchResultObj<BundleEvent, Segment, Item>;

type Texts = readonly (string | null | undefined)[];

/**
 * A null status counts as listed; 0 alone hides a row.
 */
const isListed = ({ active_status }: { readonly active_status: number | null }): boolean =>
  active_status !== 0;

/** The text that contains the first matching word. */
const match = (texts: Texts, words: readonly string[]): string | undefined => {
  // Word order goes before text order: for the words "red cup", the texts "Cup set" and "Red box"
  // give "Red box".
  for (const word of words) {
    const found = texts.find((text) => jstring(text).searchCaseInsensitive(word));
    // A null text that matched becomes '', because undefined is reserved for no match. Callers
    // therefore compare with undefined and don't test for truthiness.
    if (found !== undefined) return found ?? '';
  }
  return undefined;
};

/** Searchable product texts by product code, read for all events at once. */
const productTexts = (
  events: readonly BundleEvent[],
  db: CompanyStore | undefined,
): ReadonlyMap<string, Texts> => {
  const items = events.flatMap((event) => event.dtl.flatMap((segment) => segment.subdtl));
  // Without a database the map stays empty, and items are searched by their own description and
  // code.
  const products = db
    ?.from('product_table')
    .where(
      among(
        'product_code',
        items.flatMap((item) => item.s_pr_code ?? []),
      ),
    )
    .pick('product_code', 'product_name', 'product_desc', 'product_remark');
  return new Map(
    products?.map((product) => [
      product.product_code,
      [product.product_name, product.product_desc, product.product_remark],
    ]),
  );
};

/**
 * Returns the events, segments and items that contain a word of the query. A matching event or segment is
 * returned without its contents. `single` searches within one event only.
 */
export const bundleEventSearch = (
  events: BundleEvent | readonly BundleEvent[],
  query: string,
  db?: CompanyStore,
  single = false,
): BundleResult[] => {
  const list = 'e_code' in events ? [events] : events;
  const typed = query.split(' ').filter((word) => word !== '');
  // A blank query still needs one word to try; with an empty list, match would return undefined
  // for every text.
  const words = typed.length > 0 ? typed : [''];
  const products = productTexts(list, db);

  const itemResults = (event: BundleEvent, segment: Segment): BundleResult[] =>
    segment.subdtl.filter(isListed).flatMap((item) => {
      const texts = [item.s_desc, item.s_pr_code, ...(products.get(item.s_pr_code ?? '') ?? [])];
      const text = match(texts, words);
      return text === undefined
        ? []
        : new SearchResultObj(event, event.e_name, segment.d_name, text, words, 3, 'subchild', segment, item);
    });

  const segmentResults = (event: BundleEvent): BundleResult[] =>
    event.dtl.filter(isListed).flatMap((segment) => {
      const text = match([segment.d_name, segment.d_desc], words);
      return text === undefined
        ? itemResults(event, segment)
        : new SearchResultObj<BundleEvent, Segment, Item>(
            event,
            event.e_name,
            text,
            '',
            words,
            2,
            'child',
            segment,
          );
    });

  // Here the event's own texts and active status aren't checked; the search starts at its
  // segments.
  if (single) return list.flatMap(segmentResults);
  return list.filter(isListed).flatMap((event) => {
    const text = match([event.e_name, event.e_desc], words);
    return text === undefined
      ? segmentResults(event)
      : new SearchResultObj<BundleEvent, Segment, Item>(event, text, '', '', words, 1, 'parent', event);
  });
};
