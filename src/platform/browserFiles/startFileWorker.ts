let started: Promise<unknown> | undefined;

/** Registers the service worker `public/kept-files.js`, which serves the files stored in this browser. */
export const startFileWorker = (): Promise<unknown> => {
  started ??= navigator.serviceWorker
    .register('/kept-files.js')
    .then(() => navigator.serviceWorker.ready)
    .catch((error) => {
      started = undefined;
      throw error;
    });
  return started;
};
