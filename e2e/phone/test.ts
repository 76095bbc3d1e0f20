import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base } from 'vitest';
import { startBackOffice } from '../../backoffice/server';
import { type Office, officeAt } from '../office';
import { type App, openApp } from './app';
import { type Backup, backUp, type Device, newDevice, type Os } from './device';

interface Phone {
  readonly device: Device;
  /** Opens the app. If it is running, it is ended first, whatever it is doing. */
  open: () => Promise<App>;
  close: () => Promise<void>;
  /** Ends the app and returns a backup of the phone. */
  backUp: () => Promise<Backup>;
  /** Replaces the phone with a new one restored from this backup. */
  replace: (backup: Backup) => Promise<void>;
}

const os = process.env.PHONE as Os;

/** Each test has its own phone and back office. */
export const test = base.extend<{ backOffice: { url: string }; office: Office; phone: Phone }>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads the fixture's dependencies from the pattern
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
  phone: async ({ backOffice: { url } }, use) => {
    const place = mkdtempSync(join(tmpdir(), 'phones-'));
    let device = newDevice(os, url, place);
    let app: App | undefined;
    const close = async () => {
      await app?.end();
      app = undefined;
    };
    await use({
      get device() {
        return device;
      },
      open: async () => {
        await close();
        app = openApp(device, process.env.PHONE_SCRIPT ?? '');
        return app;
      },
      close,
      backUp: async () => {
        await close();
        return backUp(device);
      },
      replace: async (backup) => {
        await close();
        device = newDevice(os, url, place, backup);
      },
    });
    await close();
    rmSync(place, { recursive: true });
  },
});

export { expect } from 'vitest';
