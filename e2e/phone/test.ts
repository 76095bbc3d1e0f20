import { test as base } from 'vitest';
import { startBackOffice } from '../../backoffice/server';
import { type Office, officeAt } from '../office';
import { type App, openApp } from './app';
import { type Device, newDevice, type Os } from './device';

interface Phone {
  device: Device;
  /** Opens the app; one that is open is ended by the system, whatever it was doing. */
  open: () => Promise<App>;
}

const os = process.env.PHONE as Os;

/** Each test has a new phone and a back office of its own. */
export const test = base.extend<{ backOffice: { url: string }; office: Office; phone: Phone }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads from the pattern what a fixture needs
  backOffice: async ({}, use) => {
    const backOffice = await startBackOffice({ port: 0, webRoot: '/nowhere', large: false });
    await use(backOffice);
    await backOffice.close();
  },
  office: ({ backOffice: { url } }, use) =>
    use(
      officeAt({
        get: (path) => fetch(`${url}${path}`),
        post: (path, { data }) => fetch(`${url}${path}`, { method: 'POST', body: JSON.stringify(data) }),
      }),
    ),
  phone: async ({ backOffice }, use) => {
    const device = newDevice(os, backOffice.url);
    let app: App | undefined;
    const open = async () => {
      await app?.end();
      app = openApp(device, process.env.PHONE_SCRIPT ?? '');
      return app;
    };
    await use({ device, open });
    await app?.end();
    device.discard();
  },
});

export { expect } from 'vitest';
