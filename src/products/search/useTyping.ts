/*
 * Turns keystrokes into delayed searches and decides for each text whether the back office is
 * asked. A keystroke stops the pending search, shows the waiting state if the text goes online,
 * and sets a timer that calls `start`; submitting skips the timer. The local search is created on
 * first use and kept in a ref, because building it for each keystroke would be wasted work.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import { searchTextOnline } from './onlineSearch';
import { type WordSearch, wordsOf } from './searchMethods';
import type { SearchSettings } from './searchSettings';
import type { Search } from './useSearch';

/** Delays after a keystroke, in ms. Online searches wait until the user stops typing. */
const PAUSE_LOCAL = 40;
const PAUSE_ONLINE = 700;
const SHORTEST_ONLINE = 2;

interface TypingOptions<Other> {
  readonly db: CompanyStore;
  readonly settings: SearchSettings;
  readonly search: Search<Product | Other>;
  readonly isConnected: boolean;
  /** Creates the local search, which is kept until products or settings change. */
  readonly createMethod: () => WordSearch<Product | Other>;
  readonly onShown?: (text: string) => void;
}

/** Holds the text of a search field and starts the searches. */
export const useTyping = <Other = never>({
  db,
  settings,
  search,
  isConnected,
  createMethod,
  onShown,
}: TypingOptions<Other>) => {
  const [text, setText] = useState('');
  const method = useRef<{ settings: SearchSettings; find: WordSearch<Product | Other> }>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const forgetMethod = useCallback(() => {
    method.current = undefined;
  }, []);
  useEffect(() => db.onChange('product_table', forgetMethod), [db, forgetMethod]);
  useEffect(() => () => clearTimeout(pause.current), []);

  // Spaces around the text don't count: " a " has length 1 and stays local, while "ab" goes online
  // if the other two conditions hold.
  const goesOnline = (typed: string): boolean =>
    isConnected && settings.asksOnline && typed.trim().length >= SHORTEST_ONLINE;

  const start = useLatest(async (typed: string) => {
    const words = wordsOf(typed);
    const shown = await search.run({
      online: goesOnline(typed) ? () => searchTextOnline(db, settings, typed.trim()) : undefined,
      local: () => {
        // Settings are compared by identity, so a new object with equal values also leads to a new
        // local search. After forgetMethod the ref is empty and the comparison fails as well.
        if (method.current?.settings !== settings) method.current = { settings, find: createMethod() };
        return method.current.find(words);
      },
      words,
    });
    // An overtaken search gives undefined and isn't reported. An empty array is truthy, so a
    // search without matches still counts as shown.
    if (shown) onShown?.(typed);
    return shown;
  });

  const stop = () => {
    clearTimeout(pause.current);
    search.cancel();
  };

  const change = (typed: string) => {
    setText(typed);
    // Must come before the new search is set up, or the timer or reply of the previous text could
    // still bring its results.
    stop();
    const isOnline = goesOnline(typed);
    if (typed.trim() === '') {
      search.clear();
      return;
    }
    if (isOnline) search.expect();
    pause.current = setTimeout(() => start(typed), isOnline ? PAUSE_ONLINE : PAUSE_LOCAL);
  };

  /** Searches at once; returns what was found. */
  const submit = async () => {
    clearTimeout(pause.current);
    return text.trim() === '' ? undefined : start(text);
  };

  return { text, setText, change, submit, stop, forgetMethod };
};
