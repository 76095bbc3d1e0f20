import { startFileWorker } from './browserFiles/startFileWorker';
import { report } from './report';

/** Served by `public/kept-files.js`. */
const CACHE = 'app';

/** Built files have a hash in their name. */
const BUILT_FILE = /\/(?:_expo|assets)\/[\w@./-]+[.-][0-9a-f]{32}[\w@.]*/g;

/**
 * Complete icon fonts are only needed for icons that the back office chooses; the app's own icons are in
 * smaller fonts.
 */
const WHOLE_FONT = /\.ttf$/;

/** All files of a build. The page refers to the code, and the code to everything else. */
const filesOf = async (page: string): Promise<string[]> => {
  const files = new Set(page.match(BUILT_FILE));
  // The loop also visits files that it adds.
  for (const file of files) {
    if (!file.endsWith('.js')) continue;
    const code = await (await fetch(file)).text();
    for (const named of code.match(BUILT_FILE) ?? []) files.add(named);
  }
  return [...files].filter((file) => !WHOLE_FONT.test(file));
};

/** Makes the app available offline by caching the latest build, completely or not at all. */
export const keepApp = async (): Promise<void> => {
  // Service workers require https.
  if (!navigator.serviceWorker) return;
  try {
    await startFileWorker();
    const cache = await caches.open(CACHE);
    const newest = await fetch('/');
    const page = await newest.clone().text();
    const keptPage = await cache.match('/');
    if (page === (await keptPage?.text())) return;

    const files = await filesOf(page);
    // Not the app, but possibly an error page of the server.
    if (files.length === 0) return;
    await cache.addAll(files);
    await cache.put('/', newest);
    for (const { url } of await cache.keys()) {
      const { pathname } = new URL(url);
      if (pathname !== '/' && !files.includes(pathname)) await cache.delete(url);
    }
  } catch (error) {
    report(error, 'keeping the app for offline use');
  }
};
