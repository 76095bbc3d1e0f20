import * as SecureStore from 'expo-secure-store';
import { deviceStore } from './deviceStore';
import { SECURED } from './secured';

/**
 * Passwords and password hashes, in the phone's protected storage. That storage can't list what it
 * holds, so the names are noted on the device.
 */

const NAMES = `${SECURED}Names`;

const knownNames = (): string[] => JSON.parse(deviceStore.get(NAMES) ?? '[]') as string[];

export const secureStore = {
  /** Keys are made of letters, digits, ".", "-" and "_". */
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  set: async (key: string, value: string): Promise<void> => {
    const names = knownNames();
    if (!names.includes(key)) deviceStore.set(NAMES, JSON.stringify([...names, key]));
    await SecureStore.setItemAsync(key, value);
  },
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
  /** All whose key begins so. */
  removeAll: async (start: string): Promise<void> => {
    const names = knownNames();
    const removed = names.filter((name) => name.startsWith(start));
    if (removed.length === 0) return;
    await Promise.all(removed.map((key) => SecureStore.deleteItemAsync(key)));
    deviceStore.set(NAMES, JSON.stringify(names.filter((name) => !removed.includes(name))));
  },
  /** To be called before the device store is emptied. */
  clear: async (): Promise<void> => {
    await Promise.all(knownNames().map((key) => SecureStore.deleteItemAsync(key)));
    deviceStore.remove(NAMES);
  },
};
