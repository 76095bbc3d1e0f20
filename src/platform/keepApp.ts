/** Makes the app available offline. Phones need nothing for this. */
export const keepApp = async (): Promise<void> => {};
