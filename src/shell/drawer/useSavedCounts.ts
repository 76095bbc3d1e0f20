import { useEffect, useState } from 'react';
import { EVENT_SAVED_ORDER, EVENT_SAVED_PAYMENT, EVENT_SAVED_ST_TAKE } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import type { SavedCounts } from '@/storage/access/savedCounts';

export type SavedCount = keyof SavedCounts | 'stock' | 'payment';

const EVENTS = [EVENT_SAVED_ORDER, EVENT_SAVED_ST_TAKE, EVENT_SAVED_PAYMENT];

/** How much is saved of each kind, as it was last told. */
export const useSavedCounts = (): { readonly [Kind in SavedCount]?: number } => {
  const [counts, setCounts] = useState({});
  useEffect(() => {
    const listeners = EVENTS.map((event) =>
      EventBus.addEventListener(event, (told) => setCounts((known) => ({ ...known, ...Object(told) }))),
    );
    return () => listeners.forEach(EventBus.removeEventListener);
  }, []);
  return counts;
};
