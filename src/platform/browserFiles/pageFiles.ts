import { canSave, loadPages, type PageChanges, savePages } from './savedPages';

/**
 * Database files held in memory as pages. A sync hands the pages that changed since the last one
 * to be saved in the background; `flush` waits for that.
 */

export const PAGE_SIZE = 4096;

export interface PageFile {
  readonly name: string;
  pages: Uint8Array[];
  changed: Set<number>;
}

const files = new Map<string, PageFile>();
let waiting = new Map<string, PageChanges>();
let saving: Promise<void> | undefined;
const listeners = new Set<(reason: string) => void>();

export const onSaveTrouble = (listener: (reason: string) => void): void => {
  listeners.add(listener);
};

export const findFile = (name: string): PageFile | undefined => files.get(name);

export const addFile = (name: string, pages: Uint8Array[] = []): PageFile => {
  const file = { name, pages, changed: new Set<number>() };
  files.set(name, file);
  return file;
};

export const loadFile = async (name: string): Promise<void> => {
  if (!files.has(name)) addFile(name, canSave() ? await loadPages(name) : []);
};

/** Newer pages win over those that could not be saved before. */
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

const saveWaiting = async (): Promise<void> => {
  while (waiting.size > 0) {
    const batch = waiting;
    waiting = new Map();
    try {
      await savePages(batch);
    } catch (error) {
      mergeBack(batch);
      throw error;
    }
  }
};

const startSaving = (): Promise<void> => {
  saving ??= saveWaiting().finally(() => {
    saving = undefined;
  });
  return saving;
};

const tell = (error: unknown): void => {
  const reason = error instanceof Error ? error.message : String(error);
  for (const listener of listeners) listener(reason);
};

export const syncFile = (file: PageFile): void => {
  if (!canSave() || file.changed.size === 0) return;
  const changes = waiting.get(file.name) ?? { pages: new Map(), length: 0 };
  for (const number of file.changed) {
    const page = file.pages[number];
    if (page) changes.pages.set(number, page);
  }
  changes.length = file.pages.length;
  waiting.set(file.name, changes);
  file.changed.clear();
  startSaving().catch(tell);
};

export const flush = async (): Promise<void> => {
  while (saving || waiting.size > 0) await startSaving();
};

export const removeFile = (name: string): void => {
  const file = files.get(name);
  if (!file) return;
  file.pages = [];
  file.changed.add(0);
  syncFile(file);
  files.delete(name);
};
