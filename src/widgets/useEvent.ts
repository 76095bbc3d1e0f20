import { useEffect } from 'react';
import { EventBus } from '@/foundation/state/EventBus';
import { useLatest } from './useLatest';

/** Listens to an event of the app while the component is mounted. */
export const useEvent = (name: string, hear: (told: unknown) => void): void => {
  const listener = useLatest(hear);
  useEffect(() => {
    const id = EventBus.addEventListener(name, listener);
    return () => EventBus.removeEventListener(id);
  }, [name, listener]);
};
