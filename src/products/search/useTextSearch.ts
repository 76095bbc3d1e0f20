/*
 * Joins the typing logic to a local word search built from the options kept on the device. A text
 * goes through useTyping, and once its results are shown it is remembered if saveSearch is on.
 * Changing an option other than showImage drops the kept word search, so that the next one is
 * built with the new value.
 */
import { useEffect, useState } from 'react';
import type { CompanyStore } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import { useWhenDrawn } from '@/widgets/useWhenDrawn';
import { createWordSearch } from './searchMethods';
import {
  keepSearchOption,
  rememberedText,
  rememberText,
  type SearchOption,
  searchOptions,
} from './searchOptions';
import type { SearchSettings } from './searchSettings';
import type { Search } from './useSearch';
import { useTyping } from './useTyping';

/** The text search with the options of this device. */
export const useTextSearch = (
  db: CompanyStore,
  settings: SearchSettings,
  search: Search,
  isConnected: boolean,
) => {
  const [options, setOptions] = useState(searchOptions);
  const { text, setText, change, submit, stop, forgetMethod } = useTyping({
    db,
    settings,
    search,
    isConnected,
    // Reads the stored options, not the state: setOption calls submit before the next render,
    // while `options` still has the old value.
    createMethod: () => createWordSearch(db, settings, searchOptions()),
    onShown: (typed) => {
      if (searchOptions().saveSearch) rememberText(typed);
    },
  });

  const setOption = (option: SearchOption, isOn: boolean) => {
    keepSearchOption(option, isOn);
    setOptions(searchOptions());
    if (option === 'showImage') return;
    forgetMethod();
    if (isOn) submit();
    else change('');
  };

  // Starts to load the texts before the user types.
  useWhenDrawn(useLatest(() => createWordSearch(db, settings, searchOptions())));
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
    /** Keeps the results and lets the user type the next product. */
    leave: () => {
      // Uses setText below and not change(''), which would clear the results that must stay.
      stop();
      if (!options.saveSearch) setText('');
    },
  };
};
