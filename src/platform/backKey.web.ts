/** Browsers have no such key. */
export const ignoreBackKey = (): (() => void) => () => {};
