import { basename } from 'node:path';
import type { BrowserContext, Page } from '@playwright/test';
import { build } from 'esbuild';

export const STORAGE_PAGE = 'https://storage.test/';

const files = build({
  entryPoints: ['e2e/storagePage.ts'],
  outdir: '.',
  write: false,
  bundle: true,
  format: 'esm',
  resolveExtensions: ['.web.ts', '.ts', '.mjs', '.js'],
  loader: { '.wasm': 'file' },
  alias: { 'expo-asset': './e2e/plainAsset.ts' },
});

/** Opens `storagePage.ts` with the app's own store and browser driver. */
export const openStoragePage = async (context: BrowserContext): Promise<Page> => {
  const { outputFiles } = await files;
  const page = await context.newPage();
  await page.route(`${STORAGE_PAGE}**`, (route) => {
    const name = basename(new URL(route.request().url()).pathname);
    const file = outputFiles.find(({ path }) => basename(path) === name);
    if (!file) {
      return route.fulfill({
        contentType: 'text/html',
        body: '<script type="module" src="storagePage.js"></script>',
      });
    }
    const contentType = name.endsWith('.wasm') ? 'application/wasm' : 'text/javascript';
    return route.fulfill({ contentType, body: Buffer.from(file.contents) });
  });
  await page.goto(STORAGE_PAGE);
  return page;
};
