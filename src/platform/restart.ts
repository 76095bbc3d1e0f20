import { reloadAppAsync } from 'expo';

/** Starts the app anew, as if it had been closed and opened. */
export const restartApp = (): Promise<void> => reloadAppAsync();
