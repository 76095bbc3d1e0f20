/** Whether a page of this address is kept apart from the app by the browser. */
export const isForeign = (address: string): boolean =>
  new URL(address, window.location.href).origin !== window.location.origin;
