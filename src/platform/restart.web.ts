import { flush } from './sqlite';

/** Restarts the app. Only returns if that fails. */
export const restartApp = async (): Promise<void> => {
  try {
    await flush();
  } catch {
    // A reload would lose unsaved changes. The user has already been told that saving fails.
    return;
  }
  window.location.reload();
  await new Promise(() => {});
};
