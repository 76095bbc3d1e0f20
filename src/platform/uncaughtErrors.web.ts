/** Tells of errors that nobody caught: in what a tap does, or in a promise. */
export const onUncaughtError = (listener: (error: unknown) => void): void => {
  window.addEventListener('error', ({ error, message }) => listener(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
};
