/*
 * Serves the built storage test page and its scripts from memory under an invented address, so
 * that it needs no server.
 */
import { basename } from 'node:path';
import type { BrowserContext, Page } from '@playwright/test';
import { buildPage } from './buildPage';

export const STORAGE_PAGE = 'https://storage.test/';

/**
 * Built once when this module loads. Later calls await the same promise.
 */
const files = buildPage('e2e/storagePage.ts');

/** Opens `storagePage.ts` with the app's own store and browser driver. */
export const openStoragePage = async (context: BrowserContext): Promise<Page> => {
  const built = await files;
  const page = await context.newPage();
  await page.route(`${STORAGE_PAGE}**`, (route) => {
    const name = basename(new URL(route.request().url()).pathname);
    const content = built.get(name);
    // A name that isn't in the build, such as that of the start address, gets the page that loads
    // the script.
    if (!content) {
      return route.fulfill({
        contentType: 'text/html',
        body: '<script type="module" src="storagePage.js"></script>',
      });
    }
    // Browsers compile WebAssembly from a stream only with this type.
    const contentType = name.endsWith('.wasm') ? 'application/wasm' : 'text/javascript';
    return route.fulfill({ contentType, body: Buffer.from(content) });
  });
  await page.goto(STORAGE_PAGE);
  return page;
};
