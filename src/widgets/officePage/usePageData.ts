import { useState } from 'react';
import type { WatchedPage } from './PageFrame';

/**
 * What a watched page has handed over, by element, until another page is opened: spread `watch` on the
 * `OfficePage`.
 */
export const usePageData = <Element extends string>(watchedPage: string, elements: readonly Element[]) => {
  const [data, setData] = useState<{ readonly [Name in Element]?: string }>({});
  const watch: WatchedPage = {
    watchedPage,
    elements,
    onAddress: () => setData({}),
    onData: (element, text) => setData((before) => ({ ...before, [element]: text })),
  };
  return { data, watch };
};
