import { useEffect } from 'react';
import { EventBus } from '@/foundation/state/EventBus';
import { useLatest } from './useLatest';

/** Hears an event of the app for as long as the control is there. */
export const useEvent = (name: string, hear: (told: unknown) => void): void => {
  const listener = useLatest(hear);
  useEffect(() => {
    const id = EventBus.addEventListener(name, listener);
    return () => EventBus.removeEventListener(id);
  }, [name, listener]);
};
