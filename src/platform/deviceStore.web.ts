/**
 * Key-value store of this browser, shared by all companies. Without `localStorage`, as in unit tests, values
 * last as long as the process.
 */

const inMemory = new Map<string, string>();

const memory = {
  get: (key: string): string | null => inMemory.get(key) ?? null,
  set: (key: string, value: string): void => {
    inMemory.set(key, value);
  },
  remove: (key: string): void => {
    inMemory.delete(key);
  },
  keys: (): string[] => [...inMemory.keys()],
  clear: (): void => inMemory.clear(),
};

const browser = {
  get: (key: string): string | null => window.localStorage.getItem(key),
  set: (key: string, value: string): void => window.localStorage.setItem(key, value),
  remove: (key: string): void => window.localStorage.removeItem(key),
  keys: (): string[] => Object.keys(window.localStorage),
  clear: (): void => window.localStorage.clear(),
};

const keepsTexts = (): boolean => {
  try {
    return typeof window !== 'undefined' && Boolean(window.localStorage);
  } catch {
    return false;
  }
};

export const deviceStore = keepsTexts() ? browser : memory;
