import { useRef, useState } from 'react';
import { newPriceHistoryObjToOld, type PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import type { v3api_getPriceHistory } from '@/server/rest/v3api_get';
import { useLatest } from '@/widgets/useLatest';
import { withOlder } from './sales';

type Answer = ReturnType<typeof v3api_getPriceHistory>;

export interface SalesHistory {
  /** Nothing until the first answer is there. */
  readonly sales: readonly PriceHistoryRow[] | undefined;
  /** How the last request went; a number is how many older sales it brought. */
  readonly state: 'unasked' | 'asking' | 'none' | 'no answer' | number;
  /** Asks for the next page; while one is on its way it does nothing. Answers how many sales came. */
  readonly load: () => Promise<number>;
}

/**
 * Earlier sales as the back office hands them over, page by page. `next` says where the page after this one
 * begins.
 */
export const useSalesHistory = (
  ask: (offset: number) => Answer,
  next: (offset: number, count: number, isFirst: boolean) => number,
): SalesHistory => {
  const [sales, setSales] = useState<readonly PriceHistoryRow[]>();
  const [state, setState] = useState<SalesHistory['state']>('unasked');
  const place = useRef({ offset: 0, isFirst: true, isAsking: false }).current;

  const load = useLatest(async () => {
    if (place.isAsking) return 0;
    place.isAsking = true;
    setState('asking');
    const answer = await ask(place.offset);
    place.isAsking = false;
    if (answer === false) {
      setState('no answer');
      return 0;
    }
    const found = newPriceHistoryObjToOld(Array.isArray(answer) ? answer : []);
    setSales((before = []) => withOlder(before, found));
    setState(found.length || 'none');
    if (found.length > 0) place.offset = next(place.offset, found.length, place.isFirst);
    place.isFirst = false;
    return found.length;
  });
  return { sales, state, load };
};
