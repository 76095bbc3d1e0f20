/**
 * Where the browser keeps the pages of database files, in IndexedDB: the whole file as it was packed last, in
 * a few large records, and each page saved since in one of its own, which wins. Without IndexedDB (unit tests)
 * nothing outlives the process.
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

const PACKED = 'packed';
/** Texts sort behind numbers, and lists behind texts. */
const piecesOf = (file: string): IDBKeyRange => IDBKeyRange.bound([file, PACKED], [file, PACKED, []]);
const PAGES_IN_PIECE = 1024;

export const canSave = (): boolean => typeof indexedDB !== 'undefined';

/** Rejects when the browser lets this page keep nothing. */
export const checkSavedPages = async (): Promise<void> => {
  await open();
};

export interface SavedFile {
  readonly pages: Uint8Array[];
  /** Numbers of the pages that were saved since the file was packed. */
  readonly loose: Set<number>;
}

export const loadPages = async (file: string, pageSize: number): Promise<SavedFile> => {
  const store = (await open()).transaction(PAGES).objectStore(PAGES);
  const [pieces, keys, saved] = await Promise.all([
    asPromise<Uint8Array[]>(store.getAll(piecesOf(file))),
    asPromise(store.getAllKeys(pagesOf(file))),
    asPromise<Uint8Array[]>(store.getAll(pagesOf(file))),
  ]);
  const pages = pieces.flatMap((piece) =>
    Array.from({ length: piece.length / pageSize }, (_, place) =>
      piece.subarray(place * pageSize, (place + 1) * pageSize),
    ),
  );
  const loose = new Set(keys.map((key) => (key as [string, number])[1]));
  [...loose].forEach((number, place) => {
    pages[number] = saved[place] as Uint8Array;
  });
  return { pages, loose };
};

/**
 * Puts the whole file into a few large records, from which it is read many times as fast, in place of all that
 * was saved of it before. After a crash one or the other is there. `pagesNow` is called when it is this one's
 * turn: what is saved later lies on top.
 */
export const packPages = async (file: string, pagesNow: () => readonly Uint8Array[]): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const pages = pagesNow();
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  store.delete(pagesOf(file));
  store.delete(piecesOf(file));
  try {
    for (let from = 0; from < pages.length; from += PAGES_IN_PIECE) {
      const part = pages.slice(from, from + PAGES_IN_PIECE);
      const piece = new Uint8Array(part.reduce((length, page) => length + page.length, 0));
      part.reduce((at, page) => {
        piece.set(page, at);
        return at + page.length;
      }, 0);
      // The screen gets its turn between the pieces.
      await asPromise(store.put(piece, [file, PACKED, from]));
    }
  } catch {
    if (!transaction.error) transaction.abort();
  }
  await done;
};

/** A page that was read from a piece still lies in it, and would take all of it along. */
const alone = (page: Uint8Array): Uint8Array =>
  page.byteLength === page.buffer.byteLength ? page : page.slice();

/** So many pages are handed over before the screen gets its turn. */
const AT_ONCE = 200;

const putPages = async (
  store: IDBObjectStore,
  file: string,
  { pages, length }: PageChanges,
): Promise<void> => {
  store.delete(pagesOf(file, length));
  // A packed file that is longer does no harm: the engine notes the length within it.
  if (length === 0) store.delete(piecesOf(file));
  const kept = [...pages].filter(([number]) => number < length);
  for (const [place, [number, page]] of kept.entries()) {
    const put = store.put(alone(page), [file, number]);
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
