/**
 * Where the browser keeps the pages of database files: one IndexedDB record a page. Without
 * IndexedDB (unit tests) nothing outlives the process.
 */

const DATABASE = 'ventora-files';
const PAGES = 'pages';

/** Changed pages by number; a shorter file than before says so with `length`. */
export interface PageChanges {
  pages: Map<number, Uint8Array>;
  length: number;
}

const asPromise = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const finished = (transaction: IDBTransaction): Promise<void> =>
  new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('The browser refused to save'));
  });

let opened: Promise<IDBDatabase> | undefined;
let lost = (): void => {};

/** Calls the listener when the browser threw the saved pages away under the running app. */
export const onPagesLost = (listener: () => void): void => {
  lost = listener;
};

const open = (): Promise<IDBDatabase> => {
  if (!opened) {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(PAGES);
    opened = asPromise(request).then((database) => {
      database.onclose = () => {
        opened = undefined;
        lost();
      };
      return database;
    });
    opened.catch(() => {
      opened = undefined;
    });
  }
  return opened;
};

const pagesOf = (file: string, from = 0): IDBKeyRange =>
  IDBKeyRange.bound([file, from], [file, Number.MAX_SAFE_INTEGER]);

export const canSave = (): boolean => typeof indexedDB !== 'undefined';

/** Rejects when the browser lets this page keep nothing. */
export const checkSavedPages = async (): Promise<void> => {
  await open();
};

export const loadPages = async (file: string): Promise<Uint8Array[]> => {
  const store = (await open()).transaction(PAGES).objectStore(PAGES);
  return asPromise(store.getAll(pagesOf(file))) as Promise<Uint8Array[]>;
};

/** So many pages are handed over before the screen gets its turn. */
const AT_ONCE = 200;

const putPages = async (
  store: IDBObjectStore,
  file: string,
  { pages, length }: PageChanges,
): Promise<void> => {
  store.delete(pagesOf(file, length));
  const kept = [...pages].filter(([number]) => number < length);
  for (const [place, [number, page]] of kept.entries()) {
    const put = store.put(page, [file, number]);
    // A refused page ends the transaction, which tells why.
    if (place % AT_ONCE === AT_ONCE - 1) await asPromise(put).catch(() => {});
  }
};

/** Saves all changes of all files together: after a crash they are all there, or none. */
export const savePages = async (files: ReadonlyMap<string, PageChanges>): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  try {
    for (const [file, changes] of files) await putPages(store, file, changes);
  } catch {
    // What was put before would be kept otherwise.
    if (!transaction.error) transaction.abort();
  }
  await done;
};
