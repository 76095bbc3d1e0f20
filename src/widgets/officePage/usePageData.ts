import { useState } from 'react';
import { jsonWithLists } from '@/foundation/helper/parseJson';
import type { WatchedPage } from './PageFrame';

/**
 * Collects the data of a watched page by element until another page opens. Spread `watch` into the props of
 * `OfficePage`.
 */
export const usePageData = <Element extends string>(watchedPage: string, elements: readonly Element[]) => {
  const [data, setData] = useState<{ readonly [Name in Element]?: string }>({});
  const watch: WatchedPage = {
    watchedPage,
    elements,
    onAddress: () => setData({}),
    onData: (element, text) => setData((before) => ({ ...before, [element]: jsonWithLists(text) })),
  };
  return { data, watch };
};
