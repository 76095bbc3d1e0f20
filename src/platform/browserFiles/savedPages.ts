import { reachDatabases } from './reachDatabases';

/**
 * Stores the pages of database files in IndexedDB: the packed file in a few large pieces, plus one record for
 * each later save, of which the latest applies. Without IndexedDB, as in unit tests, nothing is stored.
 */

const DATABASE = 'ventora-files';
const PAGES = 'pages';

/** Changed pages by number. `length` is the new number of pages. */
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

interface Watcher {
  /** The browser has closed the database. It may still have it. */
  closed(): void;
  /** The database had to be created, because the browser has deleted it or never had it. */
  created(): void;
}

let watcher: Watcher | undefined;

export const watchSavedPages = (by: Watcher): void => {
  watcher = by;
};

const openFrom = async (databases: IDBFactory): Promise<IDBDatabase> => {
  const request = databases.open(DATABASE, 1);
  let isNew = false;
  request.onupgradeneeded = () => {
    isNew = true;
    request.result.createObjectStore(PAGES);
  };
  const database = await asPromise(request);
  database.onclose = () => {
    opened = undefined;
    watcher?.closed();
  };
  if (isNew) watcher?.created();
  return database;
};

const open = (): Promise<IDBDatabase> => {
  if (!opened) {
    opened = reachDatabases(openFrom);
    opened.catch(() => {
      opened = undefined;
    });
  }
  return opened;
};

const PACKED = 'packed';
const CHANGED = 'changed';
/** Keys consist of the file name, one of these words and a number. */
const recordsOf = (file: string, kind: string): IDBKeyRange =>
  IDBKeyRange.bound([file, kind], [file, kind, []]);
const everythingOf = (file: string): IDBKeyRange => IDBKeyRange.bound([file], [file, []]);
/** Outside `everythingOf`: packing doesn't change the content, so the last save stays the same. */
const lastSaveOf = (file: string): IDBValidKey => ['last save', file];
/** Earlier versions stored each changed page under its own number. */
const singlePagesOf = (file: string): IDBKeyRange =>
  IDBKeyRange.bound([file, 0], [file, Number.MAX_SAFE_INTEGER]);

/** Pages per piece. Large pieces load faster; small ones block the page less while the user works. */
const WHEN_PACKED = 4096;
const WHEN_CHANGED = 1024;

const inPieces = <T>(list: readonly T[], size: number): T[][] =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, piece) =>
    list.slice(piece * size, (piece + 1) * size),
  );

/** Concatenated pages. Many of them load faster from a blob, a few are saved faster without one. */
type Bytes = Uint8Array | Blob;
const MANY = 200;

const joined = (pages: readonly Uint8Array[]): Uint8Array => {
  const whole = new Uint8Array(pages.reduce((length, page) => length + page.length, 0));
  pages.reduce((at, page) => {
    whole.set(page, at);
    return at + page.length;
  }, 0);
  return whole;
};

/** Returns whether the browser took the record. Otherwise, the transaction can continue without it. */
const isTaken = (request: IDBRequest): Promise<boolean> =>
  new Promise((resolve) => {
    request.onsuccess = () => resolve(true);
    request.onerror = (event) => {
      event.preventDefault();
      resolve(false);
    };
  });

/** Stores the record that `recordOf` makes of the pages. */
const putPages = async (
  store: IDBObjectStore,
  key: IDBValidKey,
  pages: readonly Uint8Array[],
  recordOf: (bytes: Bytes) => unknown,
): Promise<void> => {
  if (pages.length >= MANY) {
    const blob = new Blob([...pages] as BlobPart[]);
    if (await isTaken(store.put(recordOf(blob), key))) return;
    // Private windows of Safari refuse blobs.
  }
  await asPromise(store.put(recordOf(joined(pages)), key));
};

const apart = async (bytes: Bytes, pageSize: number): Promise<Uint8Array[]> => {
  // Blobs from a frame aren't instances of this window's `Blob`.
  const whole = 'size' in bytes ? new Uint8Array(await bytes.arrayBuffer()) : bytes;
  return Array.from({ length: whole.length / pageSize }, (_, place) =>
    whole.subarray(place * pageSize, (place + 1) * pageSize),
  );
};

/** The pages of one save, or a part of them. */
interface Changed {
  readonly numbers: readonly number[];
  readonly pages: Bytes;
}

export const canSave = (): boolean => typeof indexedDB !== 'undefined';

/** Rejects if the browser doesn't allow this page to store anything. */
export const checkSavedPages = async (): Promise<void> => {
  await open();
};

/** Asked after a failed save. The browser reports a closed database just after the saves that this interrupts. */
export const isClosed = async (): Promise<boolean> => {
  await new Promise((resolve) => setTimeout(resolve));
  return opened === undefined;
};

export interface SavedFile {
  readonly pages: Uint8Array[];
  /** Number of pages saved since the file was last packed. */
  readonly loose: number;
  /** Identifies the last save. */
  readonly save?: number;
}

export const loadPages = async (file: string, pageSize: number): Promise<SavedFile> => {
  const store = (await open()).transaction(PAGES).objectStore(PAGES);
  const [lastSave, pieces, numbers, singles, changes] = await Promise.all([
    asPromise<number | undefined>(store.get(lastSaveOf(file))),
    asPromise<Bytes[]>(store.getAll(recordsOf(file, PACKED))),
    asPromise(store.getAllKeys(singlePagesOf(file))),
    asPromise<Uint8Array[]>(store.getAll(singlePagesOf(file))),
    asPromise<Changed[]>(store.getAll(recordsOf(file, CHANGED))),
  ]);
  const [packed, changed] = await Promise.all([
    Promise.all(pieces.map((piece) => apart(piece, pageSize))),
    Promise.all(changes.map((change) => apart(change.pages, pageSize))),
  ]);
  const pages = packed.flat();
  const put = (number: number, page: Uint8Array | undefined): void => {
    if (page) pages[number] = page;
  };
  numbers.forEach((key, place) => {
    put((key as [string, number])[1], singles[place]);
  });
  changes.forEach((change, save) => {
    change.numbers.forEach((number, place) => {
      put(number, changed[save]?.[place]);
    });
  });
  const loose = changes.reduce((sum, change) => sum + change.numbers.length, numbers.length);
  return { pages, loose, save: lastSave };
};

/**
 * Replaces everything saved for a file by a few large pieces, which load much faster. This is atomic.
 * `pagesNow` is called once the transaction has started, so that later saves apply on top.
 */
export const packPages = async (file: string, pagesNow: () => readonly Uint8Array[]): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const pieces = inPieces(pagesNow(), WHEN_PACKED);
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  store.delete(everythingOf(file));
  try {
    // Lets the screen update between the pieces.
    for (const [place, piece] of pieces.entries()) {
      await putPages(store, [file, PACKED, place], piece, (bytes) => bytes);
    }
  } catch {
    if (!transaction.error) transaction.abort();
  }
  await done;
};

const putChanges = async (
  store: IDBObjectStore,
  file: string,
  { pages, length }: PageChanges,
): Promise<void> => {
  // Leftover pages at the end are harmless, as SQLite stores the file's length in its header.
  const kept = [...pages].filter(([number]) => number < length);
  if (kept.length === length) store.delete(everythingOf(file));
  const last = await asPromise(store.openKeyCursor(recordsOf(file, CHANGED), 'prev'));
  let place = last ? (last.key as [string, string, number])[2] : 0;
  for (const piece of inPieces(kept, WHEN_CHANGED)) {
    place += 1;
    const numbers = piece.map(([number]) => number);
    const changed = piece.map(([, page]) => page);
    // Lets the screen update between the pieces.
    await putPages(store, [file, CHANGED, place], changed, (pages): Changed => ({ numbers, pages }));
  }
};

/**
 * Saves the changes of all files in one transaction, which `save` identifies. `changesNow` is called once the
 * transaction has started.
 */
export const savePages = async (
  changesNow: () => ReadonlyMap<string, PageChanges>,
  save: number,
): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  try {
    for (const [file, changes] of changesNow()) {
      await putChanges(store, file, changes);
      store.put(save, lastSaveOf(file));
    }
  } catch {
    // Otherwise the changes stored so far would be committed.
    if (!transaction.error) transaction.abort();
  }
  await done;
};
