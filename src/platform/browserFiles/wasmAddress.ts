/** Address of the SQLite binary; `undefined` in unit tests, where the package finds it itself. */
export const wasmAddress = async (): Promise<string | undefined> => {
  if (typeof document === 'undefined') return undefined;
  const { Asset } = await import('expo-asset');
  return Asset.fromModule(require('@sqlite.org/sqlite-wasm/sqlite3.wasm')).uri;
};
