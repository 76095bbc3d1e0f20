import { useEffect, useSyncExternalStore } from 'react';

/** What was added last, for the search to tell when it comes back into view. */

const SHOWN = 3000;

let text = '';
const watchers = new Set<() => void>();

export const tellAdded = (next: string): void => {
  text = next;
  for (const watcher of [...watchers]) watcher();
};

const watch = (watcher: () => void): (() => void) => {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
};

/** Empty again after three seconds. */
export const useJustAdded = (): string => {
  const shown = useSyncExternalStore(watch, () => text);
  useEffect(() => {
    if (shown === '') return undefined;
    const timer = setTimeout(() => tellAdded(''), SHOWN);
    return () => clearTimeout(timer);
  }, [shown]);
  return shown;
};
