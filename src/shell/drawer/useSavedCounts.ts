/*
 * Collects the counts that saving events carry into one object. A kind stays undefined until an
 * event has told its number.
 */
import { useState } from 'react';
import { EVENT_SAVED_ORDER, EVENT_SAVED_PAYMENT, EVENT_SAVED_ST_TAKE } from '@/foundation/constants/events';
import type { SavedCounts } from '@/storage/access/savedCounts';
import { useEvent } from '@/widgets/useEvent';

export type SavedCount = keyof SavedCounts | 'stock' | 'payment';

/** How much is saved of each kind, as it was last told. */
export const useSavedCounts = (): { readonly [Kind in SavedCount]?: number } => {
  const [counts, setCounts] = useState({});
  // Merges into the latest state, so {stock: 1} followed by {payment: 2} keeps both. An event
  // without data changes no count.
  const take = (told: unknown) => setCounts((known) => ({ ...known, ...Object(told) }));
  useEvent(EVENT_SAVED_ORDER, take);
  useEvent(EVENT_SAVED_ST_TAKE, take);
  useEvent(EVENT_SAVED_PAYMENT, take);
  return counts;
};
