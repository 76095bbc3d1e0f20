/** What a browser offers for files that the app keeps, for tests. Answers the paths that are kept. */
export const keepPicturesInMemory = (): ReadonlySet<string> => {
  const kept = new Set<string>();
  const cache = { put: async (path: string) => kept.add(path) };
  const serviceWorker = { register: async () => {}, ready: Promise.resolve() };
  Object.defineProperty(globalThis, 'navigator', { value: { serviceWorker }, configurable: true });
  Object.defineProperty(globalThis, 'caches', { value: { open: async () => cache }, configurable: true });
  return kept;
};
