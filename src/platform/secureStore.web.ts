import { deviceStore } from './deviceStore';
import { SECURED } from './secured';

/**
 * Browsers have no secure storage. Passwords are only kept in memory until the next reload; hashes are kept
 * in the device store.
 */

const PREFIX = `${SECURED}.`;

const passwords = new Map<string, string>();
const isPassword = (key: string): boolean => key.startsWith('password');

const removeAll = async (start: string): Promise<void> => {
  for (const key of deviceStore.keys()) if (key.startsWith(PREFIX + start)) deviceStore.remove(key);
};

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
  removeAll,
  clear: async (): Promise<void> => {
    passwords.clear();
    await removeAll('');
  },
};
