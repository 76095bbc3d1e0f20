/** Replaces the browser's file cache in tests. Returns the paths of stored files in their order. */
export const keepPicturesInMemory = (): string[] => {
  const kept: string[] = [];
  const cache = { put: async (path: string) => kept.push(path) };
  const serviceWorker = { register: async () => {}, ready: Promise.resolve() };
  Object.defineProperty(globalThis, 'navigator', { value: { serviceWorker }, configurable: true });
  Object.defineProperty(globalThis, 'caches', { value: { open: async () => cache }, configurable: true });
  return kept;
};
