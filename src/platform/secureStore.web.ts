import { deviceStore } from './deviceStore';

/**
 * A browser has no protected storage. The password itself stays in this page's memory and is gone
 * after a reload; hashes are kept in the browser's store.
 */

const PASSWORD = 'password';
const PREFIX = '@secured.';

let password: string | null = null;

export const secureStore = {
  get: async (key: string): Promise<string | null> =>
    key === PASSWORD ? password : deviceStore.get(PREFIX + key),
  set: async (key: string, value: string): Promise<void> => {
    if (key === PASSWORD) password = value;
    else deviceStore.set(PREFIX + key, value);
  },
  remove: async (key: string): Promise<void> => {
    if (key === PASSWORD) password = null;
    else deviceStore.remove(PREFIX + key);
  },
  clear: async (): Promise<void> => {
    password = null;
    for (const key of deviceStore.keys()) if (key.startsWith(PREFIX)) deviceStore.remove(key);
  },
};
