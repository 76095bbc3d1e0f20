import { useDeferredValue, useMemo, useState } from 'react';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import type { CatalogFilterValue } from '@/storage/readers/catalogueFilter';
import { useStored } from '@/storage/useStored';
import { useEvent } from '@/widgets/useEvent';
import { groupSearch, offeredGroups } from './offeredGroups';

/** The groups of the catalogue as they are narrowed by a filter and a search, each on its own. */
export const useCatalog = () => {
  const [query, setQuery] = useState('');
  const [filter, setFilter] = useState<CatalogFilterValue>();
  // A filter looks at every product; the spinner is drawn first.
  const applied = useDeferredValue(filter);
  const sought = useDeferredValue(query);
  const groups = useStored((db) => offeredGroups(db, applied), [applied]);
  const search = useMemo(() => groupSearch(groups ?? []), [groups]);
  const found = useMemo(() => search(sought), [search, sought]);
  // Other data may have other tags.
  useEvent(EVENT_COMPANY, () => setFilter(undefined));
  const isFiltering = applied !== filter;
  return { groups: groups && !isFiltering ? found : undefined, filter, setFilter, setQuery };
};
