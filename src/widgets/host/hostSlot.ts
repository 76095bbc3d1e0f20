import { useSyncExternalStore } from 'react';
import { newWatchers } from '@/platform/newWatchers';

/** Holds what a host at the root of the app is to draw; anybody may put something in. */
export const hostSlot = <Content>() => {
  let content: Content | undefined;
  const { watch, tellWatchers } = newWatchers();
  return {
    put: (next: Content | undefined): void => {
      content = next;
      tellWatchers();
    },
    useContent: (): Content | undefined => useSyncExternalStore(watch, () => content),
  };
};
