import { useEffect, useState } from 'react';
import type { SearchSettings } from '@/products/search/searchSettings';
import { useSearch } from '@/products/search/useSearch';
import { useTyping } from '@/products/search/useTyping';
import { useUdfSearch } from '@/products/search/useUdfSearch';
import { restrieveCategoryAndItems } from '@/server/pages/catalogue';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { type Entry, entrySearch, offeredEntries } from './listEntries';

/** The initial number of products. It doubles each time the user scrolls to the end. */
const FIRST = 50;

/** The entries of a product list: the search results, or everything on offer if there is no search text. */
export const useEntries = (db: CompanyStore, settings: SearchSettings, isConnected: boolean) => {
  const [count, setCount] = useState(FIRST);
  const offered = useStored((stored) => offeredEntries(stored, settings, count), [settings, count]);
  const search = useSearch<Entry>();
  const typing = useTyping({
    db,
    settings,
    search,
    isConnected,
    createMethod: () => entrySearch(db, settings),
  });
  const udfSearch = useUdfSearch(db, settings, search, isConnected);

  const { asksOnline, category } = settings;
  useEffect(() => {
    if (asksOnline) restrieveCategoryAndItems(category ?? 0);
  }, [asksOnline, category]);

  const { rows, words } = search.results;
  const isSearched = words.length > 0 || rows.length > 0;
  const found = search.isWaiting ? undefined : rows;
  return {
    entries: isSearched || search.isWaiting ? found : offered,
    words,
    hasFound: rows.length > 0,
    isOnline: search.isOnline,
    typing,
    udfSearch,
    more: () => {
      if (isSearched) search.more();
      else if (offered && offered.length >= count) setCount(2 * count);
    },
  };
};
