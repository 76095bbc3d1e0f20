/** Returns whether the URL has a different origin than the app. */
export const isForeign = (address: string): boolean =>
  new URL(address, window.location.href).origin !== window.location.origin;
