/**
 * Where the browser keeps the pages of database files, in IndexedDB: the whole file as it was packed last, in
 * a few large pieces, and behind it a record for each save since, of which the latest wins. Without IndexedDB
 * (unit tests) nothing outlives the process.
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

const PACKED = 'packed';
const CHANGED = 'changed';
/** Behind the file's name and one of these comes a number. */
const recordsOf = (file: string, kind: string): IDBKeyRange =>
  IDBKeyRange.bound([file, kind], [file, kind, []]);
const everythingOf = (file: string): IDBKeyRange => IDBKeyRange.bound([file], [file, []]);
/** Earlier builds kept each changed page under its own number. */
const singlePagesOf = (file: string): IDBKeyRange =>
  IDBKeyRange.bound([file, 0], [file, Number.MAX_SAFE_INTEGER]);

/** Pages in a piece. Large ones are read faster; while the user works small ones hold him up less. */
const WHEN_PACKED = 4096;
const WHEN_CHANGED = 1024;

const inPieces = <T>(list: readonly T[], size: number): T[][] =>
  Array.from({ length: Math.ceil(list.length / size) }, (_, piece) =>
    list.slice(piece * size, (piece + 1) * size),
  );

/** Pages one behind the other. Many are read faster from a blob, few are saved faster without one. */
type Bytes = Uint8Array | Blob;
const MANY = 200;

const joined = (pages: readonly Uint8Array[]): Bytes => {
  if (pages.length >= MANY) return new Blob([...pages] as BlobPart[]);
  const whole = new Uint8Array(pages.reduce((length, page) => length + page.length, 0));
  pages.reduce((at, page) => {
    whole.set(page, at);
    return at + page.length;
  }, 0);
  return whole;
};

const apart = async (bytes: Bytes, pageSize: number): Promise<Uint8Array[]> => {
  const whole = bytes instanceof Blob ? new Uint8Array(await bytes.arrayBuffer()) : bytes;
  return Array.from({ length: whole.length / pageSize }, (_, place) =>
    whole.subarray(place * pageSize, (place + 1) * pageSize),
  );
};

/** What one save changed, or a part of it. */
interface Changed {
  readonly numbers: readonly number[];
  readonly pages: Bytes;
}

export const canSave = (): boolean => typeof indexedDB !== 'undefined';

/** Rejects when the browser lets this page keep nothing. */
export const checkSavedPages = async (): Promise<void> => {
  await open();
};

interface SavedFile {
  readonly pages: Uint8Array[];
  /** How many pages were saved since the file was packed. */
  readonly loose: number;
}

export const loadPages = async (file: string, pageSize: number): Promise<SavedFile> => {
  const store = (await open()).transaction(PAGES).objectStore(PAGES);
  const [pieces, numbers, singles, changes] = await Promise.all([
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
  return { pages, loose: changes.reduce((sum, change) => sum + change.numbers.length, numbers.length) };
};

/**
 * Puts the whole file into a few large pieces, from which it is read many times as fast, in place of all that
 * was saved of it before. After a crash one or the other is there. `pagesNow` is called when it is this one's
 * turn: what is saved later lies on top.
 */
export const packPages = async (file: string, pagesNow: () => readonly Uint8Array[]): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const pieces = inPieces(pagesNow(), WHEN_PACKED);
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  store.delete(everythingOf(file));
  try {
    // The screen gets its turn between the pieces.
    for (const [place, piece] of pieces.entries()) {
      await asPromise(store.put(joined(piece), [file, PACKED, place]));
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
  // A saved file that is longer than this one does no harm: the engine notes the length within it.
  const kept = [...pages].filter(([number]) => number < length);
  if (kept.length === length) store.delete(everythingOf(file));
  const last = await asPromise(store.openKeyCursor(recordsOf(file, CHANGED), 'prev'));
  let place = last ? (last.key as [string, string, number])[2] : 0;
  for (const piece of inPieces(kept, WHEN_CHANGED)) {
    place += 1;
    const changed: Changed = {
      numbers: piece.map(([number]) => number),
      pages: joined(piece.map(([, page]) => page)),
    };
    // The screen gets its turn between the pieces.
    await asPromise(store.put(changed, [file, CHANGED, place]));
  }
};

/** Saves all changes of all files together: after a crash they are all there, or none. */
export const savePages = async (files: ReadonlyMap<string, PageChanges>): Promise<void> => {
  const transaction = (await open()).transaction(PAGES, 'readwrite', { durability: 'strict' });
  const store = transaction.objectStore(PAGES);
  const done = finished(transaction);
  try {
    for (const [file, changes] of files) await putChanges(store, file, changes);
  } catch {
    // What was put before would be kept otherwise.
    if (!transaction.error) transaction.abort();
  }
  await done;
};
