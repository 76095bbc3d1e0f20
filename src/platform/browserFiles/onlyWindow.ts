/** Gives the saved files to one window at a time: each keeps pages in memory and would undo the other's. */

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

/** A forgotten window in the background doesn't take over when the other one is loaded anew. */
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

/** Plain http addresses lack locks; there, a database can't be deleted while another window has it open. */
const byDeletion = (waiting: () => void): Promise<IDBDatabase> =>
  new Promise((resolve, reject) => {
    indexedDB.deleteDatabase(NAME).onblocked = waiting;
    const request = indexedDB.open(NAME);
    request.onerror = () => reject(request.error);
    request.onsuccess = () => resolve(request.result);
  });

/** Also keeps the open connection, which the browser may close when nothing refers to it. */
let taken: Promise<unknown> | undefined;

/** Resolves when this window is the only one, until it closes; calls `waiting` when another is open. */
export const becomeOnlyWindow = async (waiting: () => void): Promise<void> => {
  taken ??= navigator.locks ? byLock(navigator.locks, waiting) : byDeletion(waiting);
  await taken;
};
