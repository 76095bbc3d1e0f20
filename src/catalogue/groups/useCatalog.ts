import { useDeferredValue, useMemo, useState } from 'react';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import type { CatalogFilterValue } from '@/storage/readers/catalogueFilter';
import { useStored } from '@/storage/useStored';
import { useEvent } from '@/widgets/useEvent';
import { groupSearch, offeredGroups } from './offeredGroups';

/** The groups of the catalogue, filtered and searched. */
export const useCatalog = () => {
  const [query, setQuery] = useState('');
  const [filter, setFilter] = useState<CatalogFilterValue>();
  // Filtering checks every product, so the spinner is rendered first.
  const applied = useDeferredValue(filter);
  const sought = useDeferredValue(query);
  const groups = useStored((db) => offeredGroups(db, applied), [applied]);
  const search = useMemo(() => groupSearch(groups ?? []), [groups]);
  const found = useMemo(() => search(sought), [search, sought]);
  // Another company may have different tags.
  useEvent(EVENT_COMPANY, () => setFilter(undefined));
  const isFiltering = applied !== filter;
  return {
    groups: groups && !isFiltering ? found : undefined,
    isNarrowed: sought.trim() !== '' || applied !== undefined,
    filter,
    setFilter,
    setQuery,
  };
};
