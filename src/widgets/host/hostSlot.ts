import { useSyncExternalStore } from 'react';

/** Holds what a host at the root of the app is to draw; anybody may put something in. */
export const hostSlot = <Content>() => {
  let content: Content | undefined;
  const watchers = new Set<() => void>();
  const watch = (watcher: () => void): (() => void) => {
    watchers.add(watcher);
    return () => {
      watchers.delete(watcher);
    };
  };
  return {
    put: (next: Content | undefined): void => {
      content = next;
      for (const watcher of [...watchers]) watcher();
    },
    useContent: (): Content | undefined => useSyncExternalStore(watch, () => content),
  };
};
