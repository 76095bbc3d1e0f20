import * as SecureStore from 'expo-secure-store';
import { deviceStore } from './deviceStore';

/**
 * Passwords and password hashes, in the phone's protected storage. That storage can't list what it
 * holds, so the names are noted on the device.
 */

const NAMES = '@securedNames';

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
  /** To be called before the device store is emptied. */
  clear: async (): Promise<void> => {
    await Promise.all(knownNames().map((key) => SecureStore.deleteItemAsync(key)));
    deviceStore.remove(NAMES);
  },
};
