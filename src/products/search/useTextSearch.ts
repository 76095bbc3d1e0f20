import { useCallback, useEffect, useRef, useState } from 'react';
import type { CompanyStore } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import { searchTextOnline } from './onlineSearch';
import { createWordSearch, type WordSearch, wordsOf } from './searchMethods';
import {
  keepSearchOption,
  rememberedText,
  rememberText,
  type SearchOption,
  searchOptions,
} from './searchOptions';
import type { SearchSettings } from './searchSettings';
import type { Search } from './useSearch';

/** This device answers between two keystrokes; the back office is asked once the typing has stopped. */
const PAUSE_LOCAL = 40;
const PAUSE_ONLINE = 700;
const SHORTEST_ONLINE = 2;

export const useTextSearch = (
  db: CompanyStore,
  settings: SearchSettings,
  search: Search,
  isConnected: boolean,
) => {
  const [text, setText] = useState('');
  const [options, setOptions] = useState(searchOptions);
  const method = useRef<WordSearch>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const forgetMethod = useCallback(() => {
    method.current = undefined;
  }, []);
  useEffect(() => db.onChange('product_table', forgetMethod), [db, forgetMethod]);
  useEffect(() => () => clearTimeout(pause.current), []);

  const goesOnline = (typed: string): boolean =>
    isConnected && settings.asksOnline && typed.trim().length >= SHORTEST_ONLINE;

  const start = useLatest(async (typed: string) => {
    const words = wordsOf(typed);
    const isShown = await search.run({
      online: goesOnline(typed) ? () => searchTextOnline(db, settings, typed.trim()) : undefined,
      local: () => {
        method.current ??= createWordSearch(db, settings, searchOptions());
        return method.current(words);
      },
      words,
    });
    if (isShown && searchOptions().saveSearch) rememberText(typed);
  });

  const stop = () => {
    clearTimeout(pause.current);
    search.cancel();
  };

  const change = (typed: string) => {
    setText(typed);
    stop();
    const isOnline = goesOnline(typed);
    if (typed.trim() === '') {
      search.clear();
      return;
    }
    if (isOnline) search.expect();
    pause.current = setTimeout(() => start(typed), isOnline ? PAUSE_ONLINE : PAUSE_LOCAL);
  };

  const submit = () => {
    clearTimeout(pause.current);
    if (text.trim() !== '') start(text);
  };

  const setOption = (option: SearchOption, isOn: boolean) => {
    keepSearchOption(option, isOn);
    setOptions(searchOptions());
    if (option === 'showImage') return;
    forgetMethod();
    if (isOn) submit();
    else change('');
  };

  const begin = useLatest(() => {
    if (settings.udfFields.length === 0) change(rememberedText());
  });
  useEffect(begin, [begin]);

  return {
    text,
    change,
    submit,
    options,
    setOption,
    /** The results stay, and the next product can be typed. */
    leave: () => {
      stop();
      if (!options.saveSearch) setText('');
    },
  };
};
