import { useSyncExternalStore } from 'react';
import { newWatchers } from '@/platform/newWatchers';

/** Holds the content that a host at the root of the app renders. */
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
