/*
 * Keeps the state of a bundle search: the typed text, the results and whether the search is open.
 * Results follow a deferred copy of the text, so typing stays responsive.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { bundleEventSearch } from '@/documents/bundles/bundleEventSearch';
import { companyDB } from '@/storage/files/companyDB';
import type { Row } from '@/storage/schema/tables';

/** Searches a list of events with their contents, or only the contents of a single event. */
export const useBundleSearch = (events: Row<'bundle_events'> | readonly Row<'bundle_events'>[]) => {
  const [query, setQuery] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const sought = useDeferredValue(query);
  // A blank query gives no results. An event has e_code and a list doesn't, which decides the kind
  // of search. Pass the same events object between renders, or the search runs again.
  const results = useMemo(
    () => (sought.trim() === '' ? [] : bundleEventSearch(events, sought, companyDB(), 'e_code' in events)),
    [events, sought],
  );
  return {
    ...{ query, setQuery, results, isOpen },
    isSearching: sought !== query,
    open: () => setIsOpen(true),
    close: () => setIsOpen(false),
  };
};

export type BundleSearching = ReturnType<typeof useBundleSearch>;
export type BundleResult = BundleSearching['results'][number];
