import { deviceStore } from './deviceStore';

/**
 * A browser has no protected storage. Passwords themselves stay in this page's memory and are gone
 * after a reload; hashes are kept in the browser's store.
 */

const PREFIX = '@secured.';

const passwords = new Map<string, string>();
const isPassword = (key: string): boolean => key.startsWith('password');

export const secureStore = {
  get: async (key: string): Promise<string | null> =>
    isPassword(key) ? (passwords.get(key) ?? null) : deviceStore.get(PREFIX + key),
  set: async (key: string, value: string): Promise<void> => {
    if (isPassword(key)) passwords.set(key, value);
    else deviceStore.set(PREFIX + key, value);
  },
  remove: async (key: string): Promise<void> => {
    if (isPassword(key)) passwords.delete(key);
    else deviceStore.remove(PREFIX + key);
  },
  clear: async (): Promise<void> => {
    passwords.clear();
    for (const key of deviceStore.keys()) if (key.startsWith(PREFIX)) deviceStore.remove(key);
  },
};
