import { flush } from './sqlite';

/** Starts the app anew, as if it had been closed and opened. Resolves only when it could not. */
export const restartApp = async (): Promise<void> => {
  try {
    await flush();
  } catch {
    // A reload now would lose what the browser refuses to save, which the user has been told.
    return;
  }
  window.location.reload();
  await new Promise(() => {});
};
