/*
 * Searches products by the values typed into the UDF fields. The raw texts are kept by field name
 * and converted only when the search starts. Each change goes through `reset`, which also clears
 * the results, so the list never belongs to older texts.
 */
import { useState } from 'react';
import type { CompanyStore } from '@/storage/schema/tables';
import { searchUdfOnline } from './onlineSearch';
import type { SearchSettings } from './searchSettings';
import { searchByUdf, type UdfField, type UdfValues, udfValue } from './udfSearch';
import type { ProductFinder } from './useSearch';

export const useUdfSearch = (
  db: CompanyStore,
  settings: SearchSettings,
  search: ProductFinder,
  isConnected: boolean,
) => {
  const [texts, setTexts] = useState<Readonly<Record<string, string>>>({});
  const [isDone, setIsDone] = useState(false);

  const valuesOf = (): UdfValues =>
    Object.fromEntries(
      settings.udfFields.flatMap((field) => {
        const text = texts[field.field];
        // A field that was never typed in is left out, but one that was emptied still passes its
        // empty text to udfValue.
        return text === undefined ? [] : [[field.field, udfValue(field, text)]];
      }),
    );

  const reset = (next: Readonly<Record<string, string>>) => {
    setTexts(next);
    setIsDone(false);
    search.clear();
  };

  return {
    texts,
    change: ({ field }: UdfField, text: string) => reset({ ...texts, [field]: text }),
    clear: () => reset({}),
    start: async () => {
      const values = valuesOf();
      const shown = await search.run({
        online: isConnected && settings.asksOnline ? () => searchUdfOnline(db, settings, values) : undefined,
        local: () => searchByUdf(db, settings, values),
      });
      // With useSearch, `run` gives undefined once a change has cleared the search, so isDone
      // stays false then. An empty list of matches still sets it.
      if (shown) setIsDone(true);
    },
    /** True if the last search has finished and nothing was typed since. */
    isDone,
  };
};

export type UdfSearch = ReturnType<typeof useUdfSearch>;
