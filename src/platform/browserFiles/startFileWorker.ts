let started: Promise<unknown> | undefined;

/** Starts the worker in `public/kept-files.js`, which serves the files that this browser keeps. */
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
