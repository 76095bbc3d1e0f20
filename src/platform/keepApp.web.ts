import { startFileWorker } from './browserFiles/startFileWorker';
import { report } from './report';

/** `public/kept-files.js` serves it. */
const CACHE = 'app';

/** The name of a built file holds a hash of its content. */
const BUILT_FILE = /\/(?:_expo|assets)\/[\w@./-]+[.-][0-9a-f]{32}[\w@.]*/g;

/** The icons that the app uses are in fonts of their own; the whole ones are for names from the office. */
const WHOLE_FONT = /\.ttf$/;

/** All files of a build: its page names the code, and the code names the rest. */
const filesOf = async (page: string): Promise<string[]> => {
  const files = new Set(page.match(BUILT_FILE));
  // Goes on through what is added on the way.
  for (const file of files) {
    if (!file.endsWith('.js')) continue;
    const code = await (await fetch(file)).text();
    for (const named of code.match(BUILT_FILE) ?? []) files.add(named);
  }
  return [...files].filter((file) => !WHOLE_FONT.test(file));
};

/** Makes the app open without a connection: keeps the newest build in this browser, whole or not at all. */
export const keepApp = async (): Promise<void> => {
  // Plain http addresses lack workers.
  if (!navigator.serviceWorker) return;
  try {
    await startFileWorker();
    const cache = await caches.open(CACHE);
    const newest = await fetch('/');
    const page = await newest.clone().text();
    const keptPage = await cache.match('/');
    if (page === (await keptPage?.text())) return;

    const files = await filesOf(page);
    // Not the app, but perhaps a notice of its server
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
