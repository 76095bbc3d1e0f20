/** Gives the saved files to one window at a time: each keeps pages in memory and would undo the other's. */

const NAME = 'ventora-window';

const byLock = async (locks: LockManager, waiting: () => void): Promise<void> => {
  const held = new Promise<void>(() => {});
  const take = (options: LockOptions): Promise<boolean> =>
    new Promise((resolve, reject) => {
      const released = locks.request(NAME, options, (lock) => {
        resolve(lock !== null);
        return lock ? held : undefined;
      });
      released.catch(reject);
    });
  if (await take({ ifAvailable: true })) return;
  waiting();
  await take({});
};

let connection: IDBDatabase | undefined;

/** Plain http addresses lack locks; there, a database can't be deleted while another window has it open. */
const byDeletion = (waiting: () => void): Promise<void> =>
  new Promise((resolve, reject) => {
    indexedDB.deleteDatabase(NAME).onblocked = waiting;
    const request = indexedDB.open(NAME);
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      connection = request.result;
      resolve();
    };
  });

/** Resolves when this window is the only one, until it closes; calls `waiting` when another is open. */
export const becomeOnlyWindow = async (waiting: () => void): Promise<void> => {
  if (typeof document === 'undefined' || connection) return;
  if (navigator.locks) await byLock(navigator.locks, waiting);
  else await byDeletion(waiting);
};
