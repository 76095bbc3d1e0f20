/** Gives the saved files to one window at a time: each keeps pages in memory and would undo the other's. */

const NAME = 'ventora-window';

const byLock = async (locks: LockManager, waiting: () => void): Promise<void> => {
  const untilClosed = new Promise<void>(() => {});
  const take = (options: LockOptions): Promise<boolean> =>
    new Promise((resolve, reject) => {
      locks
        .request(NAME, options, (lock) => {
          resolve(lock !== null);
          return lock ? untilClosed : undefined;
        })
        .catch(reject);
    });
  if (await take({ ifAvailable: true })) return;
  waiting();
  await take({});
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
let claim: Promise<unknown> | undefined;

/** Resolves when this window is the only one, until it closes; calls `waiting` when another is open. */
export const becomeOnlyWindow = async (waiting: () => void): Promise<void> => {
  claim ??= navigator.locks ? byLock(navigator.locks, waiting) : byDeletion(waiting);
  await claim;
};
