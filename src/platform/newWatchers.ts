/** A list of functions to call when something changes. */
export const newWatchers = () => {
  const watchers = new Set<() => void>();
  return {
    /** Adds a watcher. Returns a function that removes it. */
    watch: (watcher: () => void): (() => void) => {
      watchers.add(watcher);
      return () => {
        watchers.delete(watcher);
      };
    },
    tellWatchers: (): void => {
      for (const watcher of [...watchers]) watcher();
    },
  };
};
