import { test as base, type Locator, type Page } from '@playwright/test';
import { startBackOffice } from '../backoffice/server';

type BackOffice = Awaited<ReturnType<typeof startBackOffice>>;

/** Each test has the app and a back office of its own, under one address. */
export const test = base.extend<{ webRoot: string; backOffice: BackOffice }>({
  webRoot: [process.env.WEB_ROOT ?? '', { option: true }],
  backOffice: async ({ webRoot }, use) => {
    const backOffice = await startBackOffice({ port: 0, webRoot, large: false });
    await use(backOffice);
    await backOffice.close();
  },
  baseURL: ({ backOffice }, use) => use(backOffice.url),
});

/** What lies on top of the screen; the screen behind it has buttons of the same names. */
export const dialog = (page: Page): Locator => page.getByRole('dialog');

export { expect } from '@playwright/test';
