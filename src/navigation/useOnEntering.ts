/*
 * Holds a listener for the entering event and drops it at the first event or on unmounting.
 */
import { useEffect } from 'react';
import { EVENT_ENTERING_APP } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { useLatest } from '@/widgets/useLatest';

/** Calls `work` once, when the user has entered the app. */
export const useOnEntering = (work: () => void): void => {
  const report = useLatest(work);
  useEffect(() => {
    const listener = EventBus.addEventListener(EVENT_ENTERING_APP, () => {
      // Comes before `report`, so that work which emits the event again isn't called twice.
      EventBus.removeEventListener(listener);
      report();
    });
    return () => EventBus.removeEventListener(listener);
  }, [report]);
};
