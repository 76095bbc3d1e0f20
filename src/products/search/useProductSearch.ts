import { useCallback, useEffect, useRef } from 'react';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { companyDB } from '@/storage/files/companyDB';
import { chosenFields } from '@/storage/readers/productFields';
import { useLatest } from '@/widgets/useLatest';
import { searchFields } from './fieldSearch';
import { searchTextOnline } from './onlineSearch';
import { wordsOf } from './searchMethods';
import { useSearch } from './useSearch';

interface SearchRules {
  /** Delay after the last keystroke, in ms. */
  readonly delay: number;
  /** Whether to search online for this text. If not, or if there is no reply, the local data is searched. */
  readonly asksOnline?: (text: string) => boolean;
  /** The warehouse whose stock the back office returns. */
  readonly preset_wh?: string | null;
}

/**
 * Product search outside sales documents: for stock takes, stock transfers and purchase requests. The search
 * field keeps its own text, so that typing doesn't render the list.
 */
export const useProductSearch = ({ delay, asksOnline, preset_wh }: SearchRules) => {
  const { results, isWaiting, isOnline, run, more, cancel, expect, clear } = useSearch();
  const typed = useRef('');
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  const start = useLatest(async () => {
    const text = typed.current.trim();
    const words = wordsOf(text);
    if (words.length === 0) return undefined;
    const db = companyDB();
    const settings = { warehouse: preset_wh ?? '', onlyInStock: false, sort: '' };
    return run({
      online: asksOnline?.(text) ? () => searchTextOnline(db, settings, text) : undefined,
      local: () => {
        const fields = chosenFields(db, PREF_SEARCH_CRITERIA)?.pref_list ?? [];
        return searchFields(db, { ...settings, fields, filter: '' })(words);
      },
      words,
    });
  });

  /** For the field's `onChangeText`. Ignores texts with only spaces. */
  const change = useLatest((text: string) => {
    typed.current = text;
    clearTimeout(pause.current);
    if (text === '') clear();
    if (text.trim() === '') return;
    if (asksOnline?.(text.trim())) expect();
    else cancel();
    pause.current = setTimeout(start, delay);
  });

  return {
    results,
    /** True until the back office replies. */
    isWaiting,
    /** True if the back office has replied or is being asked. */
    isOnline,
    more,
    change,
    clear: useCallback(() => change(''), [change]),
    /** Searches at once; returns what was found. */
    submit: useCallback(() => {
      clearTimeout(pause.current);
      return start();
    }, [start]),
  };
};
