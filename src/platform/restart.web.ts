import { flush } from './browserFiles/pageFiles';

/** Starts the app anew, as if it had been closed and opened. */
export const restartApp = async (): Promise<void> => {
  await flush();
  window.location.reload();
};
