/**
 * Reports uncaught errors, for example in event handlers and timers. They would otherwise end a released app.
 */
export const onUncaughtError = (listener: (error: unknown) => void): void => {
  const showInDevelopment = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    listener(error);
    if (__DEV__) showInDevelopment(error, isFatal);
  });
};
