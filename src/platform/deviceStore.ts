import Storage from 'expo-sqlite/kv-store';

/** Keys are asked for at every turn, and each read of the store is a query. */
const known = new Map<string, string | null>();

const read = (key: string): string | null => {
  const value = Storage.getItemSync(key);
  known.set(key, value);
  return value;
};

/** Texts kept on this device for all companies. What was written can be read back at once. */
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
