import * as SecureStore from 'expo-secure-store';
import { deviceStore } from './deviceStore';
import { SECURED } from './secured';

/**
 * Stores passwords and their hashes in the phone's secure storage. As that can't list its keys, they are also
 * stored in the device store.
 */

const NAMES = `${SECURED}Names`;

const knownNames = (): string[] => JSON.parse(deviceStore.get(NAMES) ?? '[]') as string[];

export const secureStore = {
  /** Keys may contain letters, digits, ".", "-" and "_". */
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  set: async (key: string, value: string): Promise<void> => {
    const names = knownNames();
    if (!names.includes(key)) deviceStore.set(NAMES, JSON.stringify([...names, key]));
    await SecureStore.setItemAsync(key, value);
  },
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
  /** Removes all keys with this prefix. */
  removeAll: async (start: string): Promise<void> => {
    const names = knownNames();
    const removed = names.filter((name) => name.startsWith(start));
    if (removed.length === 0) return;
    await Promise.all(removed.map((key) => SecureStore.deleteItemAsync(key)));
    deviceStore.set(NAMES, JSON.stringify(names.filter((name) => !removed.includes(name))));
  },
  /** Must be called before the device store is cleared. */
  clear: async (): Promise<void> => {
    await Promise.all(knownNames().map((key) => SecureStore.deleteItemAsync(key)));
    deviceStore.remove(NAMES);
  },
};
