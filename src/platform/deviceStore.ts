import Storage from 'expo-sqlite/kv-store';

/** Texts kept on this device for all companies. What was written can be read back at once. */
export const deviceStore = {
  get: (key: string): string | null => Storage.getItemSync(key),
  set: (key: string, value: string): void => Storage.setItemSync(key, value),
  remove: (key: string): void => {
    Storage.removeItemSync(key);
  },
  keys: (): string[] => Storage.getAllKeysSync(),
  clear: (): void => {
    Storage.clearSync();
  },
};
