import { report } from '../report';
import type { SaveTrouble } from '../sqlTypes';
import { clearReserve, putInReserve, readReserve } from './reserve';
import {
  canSave,
  checkSavedPages,
  isClosed,
  loadPages,
  type PageChanges,
  packPages,
  savePages,
  watchSavedPages,
} from './savedPages';

/**
 * Database files held in memory as pages. A sync queues the changed pages for saving in the background;
 * `flush` waits for that.
 */

export const PAGE_SIZE = 4096;

export interface PageFile {
  readonly name: string;
  pages: Uint8Array[];
  changed: Set<number>;
  /** Number of pages saved since the file was last packed. */
  loose: number;
  /** Identifies the last save. */
  save?: number;
}

/** Files with more loose pages than this are packed. */
const MOST_LOOSE = 2000;
/** Milliseconds without a save before packing, so that it doesn't run during a download. */
const QUIET = 30_000;

const files = new Map<string, PageFile>();
let waiting = new Map<string, PageChanges>();
/** The latest save. If the browser closed the database meanwhile, it may be stored although it failed. */
let tried: number | undefined;
/** Whether everything that waits is in the reserve. */
let isReserved = false;
let saving: Promise<void> | undefined;
let trouble: SaveTrouble = null;
const listeners = new Set<(trouble: SaveTrouble) => void>();

/** Returns a function that removes the listener. */
export const onSaveTrouble = (listener: (trouble: SaveTrouble) => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

const tell = (now: SaveTrouble): void => {
  if (now === trouble) return;
  trouble = now;
  for (const listener of listeners) listener(now);
};

export const findFile = (name: string): PageFile | undefined => files.get(name);

export const addFile = (name: string, pages: Uint8Array[] = [], loose = 0, save?: number): PageFile => {
  const file = { name, pages, changed: new Set<number>(), loose, save };
  files.set(name, file);
  return file;
};

/** Queues pages again after a failed save, unless newer versions are waiting. */
const mergeBack = (unsaved: Map<string, PageChanges>): void => {
  for (const [name, older] of unsaved) {
    const newer = waiting.get(name);
    if (newer) {
      for (const [number, page] of older.pages) {
        if (!newer.pages.has(number)) newer.pages.set(number, page);
      }
    } else waiting.set(name, older);
  }
};

/** Throws `error` if the reserve has no room. */
const reserveWaiting = (error: unknown, ifFull: SaveTrouble): void => {
  try {
    for (const [name, changes] of waiting) putInReserve(name, changes, { save: findFile(name)?.save, tried });
    isReserved = true;
  } catch {
    tell(ifFull);
    throw error;
  }
};

/** Whether the app has restarted so recently that another restart would hardly help. */
const isJustRestarted = (): boolean => {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return start?.type === 'reload' && performance.now() < 10_000;
};

/** Set once the page is being reloaded. */
let restartedFor: unknown;

/** The last way to reach a database that the browser has closed. */
const restart = (error: unknown): void => {
  reserveWaiting(error, 'closed');
  if (isJustRestarted()) tell('closed');
  else {
    restartedFor = error;
    window.location.reload();
  }
};

/**
 * `interrupted` is the save to repeat. It keeps its number, because it may have been stored without an answer and the
 * reserve must still fit if this fails, too.
 */
const saveWaiting = async (interrupted?: number): Promise<void> => {
  if (!canSave()) return;
  // At once, because the page can be gone at any moment.
  if (restartedFor) return reserveWaiting(restartedFor, 'closed');
  try {
    await checkSavedPages();
  } catch (error) {
    return restart(error);
  }
  let save = interrupted ?? Math.random();
  while (waiting.size > 0) {
    let batch: typeof waiting = new Map();
    const takeWaiting = () => {
      batch = waiting;
      waiting = new Map();
      tried = save;
      return batch;
    };
    try {
      await savePages(takeWaiting, save);
    } catch (error) {
      mergeBack(batch);
      if (save !== interrupted && (await isClosed())) return saveWaiting(save);
      reserveWaiting(error, 'full');
      return tell('scarce');
    }
    for (const name of batch.keys()) {
      const file = findFile(name);
      if (file) file.save = save;
      clearReserve(name);
    }
    save = Math.random();
  }
  tell(null);
};

const startSaving = (): Promise<void> => {
  saving ??= saveWaiting().finally(() => {
    saving = undefined;
  });
  return saving;
};

const isUnsaved = (): boolean => !isReserved && (saving !== undefined || waiting.size > 0);

/** Resolves when all commits are saved or in the reserve; rejects if there is no space left. */
export const flush = async (): Promise<void> => {
  do await startSaving();
  while (isUnsaved());
};

const pack = async (file: PageFile): Promise<void> => {
  let before = 0;
  try {
    await packPages(file.name, () => {
      before = file.loose;
      file.loose = 0;
      return [...file.pages];
    });
  } catch (error) {
    // If there is no space, the loose pages stay as they are.
    file.loose += before;
    report(error, 'packing a database file');
  }
};

export const packFiles = async (most = MOST_LOOSE): Promise<void> => {
  for (const file of files.values()) if (file.loose >= most) await pack(file);
};

let packing: ReturnType<typeof setTimeout> | undefined;

const packWhenQuiet = (): void => {
  clearTimeout(packing);
  packing = setTimeout(() => {
    if (saving || waiting.size > 0) packWhenQuiet();
    else packFiles();
  }, QUIET);
};

export const syncFile = (file: PageFile): void => {
  if (!canSave() || file.changed.size === 0) return;
  const changes = waiting.get(file.name) ?? { pages: new Map(), length: 0 };
  for (const number of file.changed) {
    const page = file.pages[number];
    if (page) changes.pages.set(number, page);
  }
  file.loose += file.changed.size;
  changes.length = file.pages.length;
  waiting.set(file.name, changes);
  isReserved = false;
  file.changed.clear();
  // Listeners have been notified, and the pages stay in the queue.
  startSaving().catch(() => {});
  packWhenQuiet();
};

watchSavedPages({
  // The save in progress fails.
  closed: () => {
    Promise.allSettled([saving])
      .then(startSaving)
      .catch(() => {});
  },
  created: () => {
    for (const file of files.values()) {
      file.changed = new Set(file.pages.keys());
      file.save = undefined;
      syncFile(file);
    }
  },
});

/** Makes the browser ask before closing a window with unsaved changes. */
if (typeof window !== 'undefined') {
  window.addEventListener('beforeunload', (event) => {
    if (isUnsaved()) event.preventDefault();
  });
}

export const loadFile = async (name: string): Promise<void> => {
  if (files.has(name)) return;
  const saved = canSave() ? await loadPages(name, PAGE_SIZE) : undefined;
  if (files.has(name)) return;
  const file = addFile(name, saved?.pages, saved?.loose, saved?.save);
  if (!saved) return;
  packWhenQuiet();
  const reserved = readReserve(name, PAGE_SIZE, file.save);
  if (!reserved) return;
  for (const [number, page] of reserved.pages) file.pages[number] = page;
  file.pages.length = reserved.length;
  file.changed = new Set(reserved.pages.keys());
  syncFile(file);
};

/** Leaves an empty file. The next save also deletes the saved pages. */
export const removeFile = (name: string): void => {
  const file = findFile(name) ?? addFile(name);
  file.pages = [];
  file.changed = new Set([0]);
  syncFile(file);
};

/** Leaves an empty file under the old name. */
export const renameFile = (name: string, newName: string): void => {
  const renamed = addFile(newName, findFile(name)?.pages);
  renamed.changed = new Set(renamed.pages.keys());
  syncFile(renamed);
  removeFile(name);
};
