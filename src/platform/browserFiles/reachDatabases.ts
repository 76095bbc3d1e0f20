/**
 * Calls `use` with the databases of this window, or those of a new frame if that fails. iPhones end the process that
 * holds IndexedDB, and only new documents reach the next one.
 */
export const reachDatabases = async <Result>(
  use: (databases: IDBFactory) => Promise<Result>,
): Promise<Result> => {
  try {
    return await use(indexedDB);
  } catch {
    const frame = document.createElement('iframe');
    frame.hidden = true;
    document.body.append(frame);
    try {
      return await use((frame.contentWindow as Window).indexedDB);
    } catch (error) {
      frame.remove();
      throw error;
    }
  }
};
