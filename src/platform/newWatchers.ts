/** Who wants to know when a certain thing changes. */
export const newWatchers = () => {
  const watchers = new Set<() => void>();
  return {
    /** Calls the watcher at each change, until the answer is called. */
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
