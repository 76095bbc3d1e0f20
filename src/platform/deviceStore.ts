import Storage from 'expo-sqlite/kv-store';

/** The store is read very often, and each uncached read is a query. */
const known = new Map<string, string | null>();

const read = (key: string): string | null => {
  const value = Storage.getItemSync(key);
  known.set(key, value);
  return value;
};

/** Key-value store of this device, shared by all companies. Writes are synchronous. */
export const deviceStore = {
  get: (key: string): string | null => {
    const value = known.get(key);
    return value === undefined ? read(key) : value;
  },
  set: (key: string, value: string): void => {
    Storage.setItemSync(key, value);
    known.set(key, value);
  },
  remove: (key: string): void => {
    Storage.removeItemSync(key);
    known.set(key, null);
  },
  keys: (): string[] => Storage.getAllKeysSync(),
  clear: (): void => {
    Storage.clearSync();
    known.clear();
  },
};
