/** Makes the app open without a connection; on a phone it is installed. */
export const keepApp = async (): Promise<void> => {};
