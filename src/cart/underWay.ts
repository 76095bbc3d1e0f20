import { useSyncExternalStore } from 'react';

/**
 * Documents that are being saved or sent, by their number, with what is going on. A screen that is left
 * and opened again finds them still at it.
 */

const progress = new Map<string, string | undefined>();
const watchers = new Set<() => void>();

const tellWatchers = (): void => {
  for (const watcher of [...watchers]) watcher();
};

/**
 * Does the work, unless the document is at something already. Questions come before the first report:
 * from then on the document is busy.
 */
export const once = async (
  documentId: string,
  work: (report: (text: string) => void) => Promise<unknown>,
): Promise<void> => {
  if (progress.has(documentId)) return;
  progress.set(documentId, undefined);
  try {
    await work((text) => {
      progress.set(documentId, text);
      tellWatchers();
    });
  } finally {
    progress.delete(documentId);
    tellWatchers();
  }
};

const watch = (watcher: () => void): (() => void) => {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
};

/** What is going on with the document; nothing when it is at rest. */
export const useProgress = (documentId: string | undefined): string | undefined =>
  useSyncExternalStore(watch, () => progress.get(documentId ?? ''));
