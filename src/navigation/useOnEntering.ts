import { useEffect } from 'react';
import { EVENT_ENTERING_APP } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { useLatest } from '@/widgets/useLatest';

/** Runs once in the life of the caller: when somebody has entered the app. */
export const useOnEntering = (work: () => void): void => {
  const report = useLatest(work);
  useEffect(() => {
    const listener = EventBus.addEventListener(EVENT_ENTERING_APP, () => {
      EventBus.removeEventListener(listener);
      report();
    });
    return () => EventBus.removeEventListener(listener);
  }, [report]);
};
