import { useRef, useState } from 'react';
import { newPriceHistoryObjToOld, type PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import type { v3api_getPriceHistory } from '@/server/rest/v3api_get';
import { useLatest } from '@/widgets/useLatest';
import { withOlder } from './earlierSales';

type Answer = ReturnType<typeof v3api_getPriceHistory>;

/** The number of sales that a request returned, or why there are none. */
type Outcome = number | 'none' | 'no answer';

export interface SalesHistory {
  /** Undefined until the first reply. */
  readonly sales: readonly PriceHistoryRow[] | undefined;
  readonly state: 'unasked' | 'asking' | Outcome;
  /** Loads the next page. Does nothing while a request is pending. */
  readonly load: () => Promise<Outcome | undefined>;
}

/** Loads earlier sales from the back office page by page. `next` returns the offset of the following page. */
export const useSalesHistory = (
  ask: (offset: number) => Answer,
  next: (offset: number, count: number, isFirst: boolean) => number,
): SalesHistory => {
  const [sales, setSales] = useState<readonly PriceHistoryRow[]>();
  const [state, setState] = useState<SalesHistory['state']>('unasked');
  const place = useRef({ offset: 0, isFirst: true, isAsking: false }).current;

  const load = useLatest(async (): Promise<Outcome | undefined> => {
    if (place.isAsking) return undefined;
    place.isAsking = true;
    setState('asking');
    const answer = await ask(place.offset);
    place.isAsking = false;
    const found = newPriceHistoryObjToOld(Array.isArray(answer) ? answer : []);
    const outcome = answer === false ? 'no answer' : found.length || 'none';
    setState(outcome);
    if (outcome === 'no answer') return outcome;
    setSales((before = []) => withOlder(before, found));
    if (found.length > 0) place.offset = next(place.offset, found.length, place.isFirst);
    place.isFirst = false;
    return outcome;
  });
  return { sales, state, load };
};
