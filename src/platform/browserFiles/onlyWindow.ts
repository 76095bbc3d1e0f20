import { reachDatabases } from './reachDatabases';

/**
 * Ensures that only one window uses the saved files. Each window keeps pages in memory, and two would
 * overwrite each other's changes.
 */

const NAME = 'ventora-window';
const BETWEEN_TRIES = 1000;

const takeLock = (locks: LockManager): Promise<boolean> =>
  new Promise((resolve, reject) => {
    const untilClosed = new Promise<void>(() => {});
    locks
      .request(NAME, { ifAvailable: true }, (lock) => {
        resolve(lock !== null);
        return lock ? untilClosed : undefined;
      })
      .catch(reject);
  });

/**
 * Hidden windows don't compete for the lock, so a forgotten one can't take over while the active one reloads.
 */
const nextLook = async (): Promise<void> => {
  do await new Promise((resolve) => setTimeout(resolve, BETWEEN_TRIES));
  while (document.hidden);
};

const byLock = async (locks: LockManager, waiting: () => void): Promise<void> => {
  while (!(await takeLock(locks))) {
    waiting();
    await nextLook();
  }
};

/**
 * Plain http pages have no lock API. Instead, this relies on a database that can't be deleted while another
 * window has it open.
 */
const byDeletion = (waiting: () => void): Promise<IDBDatabase> =>
  reachDatabases(
    (databases) =>
      new Promise((resolve, reject) => {
        let isBlocked = false;
        databases.deleteDatabase(NAME).onblocked = () => {
          isBlocked = true;
          waiting();
        };
        const request = databases.open(NAME);
        request.onerror = () => {
          // If both windows lose their connections, the one that holds the files takes them again first.
          if (isBlocked) setTimeout(() => resolve(byDeletion(waiting)), BETWEEN_TRIES);
          else reject(request.error);
        };
        request.onsuccess = () => {
          request.result.onclose = () => {
            taken = byDeletion(waiting);
          };
          resolve(request.result);
        };
      }),
  );

/** Also keeps a reference to the open connection, which the browser might otherwise close. */
let taken: Promise<unknown> | undefined;
let isWaiting = false;
const listeners = new Set<() => void>();

const tellWaiting = (): void => {
  isWaiting = true;
  for (const listener of listeners) listener();
};

/**
 * Resolves when no other window uses the files, and holds them until this one closes. Calls `waiting` while
 * another window is open.
 */
export const becomeOnlyWindow = async (waiting: () => void): Promise<void> => {
  listeners.add(waiting);
  if (isWaiting) waiting();
  taken ??= navigator.locks ? byLock(navigator.locks, tellWaiting) : byDeletion(tellWaiting);
  try {
    await taken;
  } catch (error) {
    taken = undefined;
    throw error;
  }
  isWaiting = false;
};
