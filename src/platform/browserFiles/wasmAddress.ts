/** Where the page finds the database engine; undefined: beside its own code (unit tests). */
export const wasmAddress = async (): Promise<string | undefined> => {
  if (typeof document === 'undefined') return undefined;
  const { Asset } = await import('expo-asset');
  return Asset.fromModule(require('@sqlite.org/sqlite-wasm/sqlite3.wasm')).uri;
};
