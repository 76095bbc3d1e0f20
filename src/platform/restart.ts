import { reloadAppAsync } from 'expo';

/** Restarts the app. Only returns if that fails. */
export const restartApp = async (): Promise<void> => {
  await reloadAppAsync();
  // The reload takes a moment, during which the caller must not continue.
  await new Promise(() => {});
};
