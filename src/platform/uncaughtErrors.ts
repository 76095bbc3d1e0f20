/** Tells of errors that nobody caught in what a tap or a timer does. They would end a released app. */
export const onUncaughtError = (listener: (error: unknown) => void): void => {
  const showInDevelopment = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    listener(error);
    if (__DEV__) showInDevelopment(error, isFatal);
  });
};
