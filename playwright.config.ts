import { defineConfig } from '@playwright/test';
import { installedBrowser } from './tools/browser';

// Found once; the workers inherit them.
process.env.ROADS_BROWSER ??= installedBrowser() ?? '';
process.env.ROADS_RUN ??= String(process.pid);

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  // Each run has its own: it is emptied at the start.
  outputDir: `.cache/roads/${process.env.ROADS_RUN}`,
  preserveOutput: 'failures-only',
  globalSetup: './e2e/buildApp.ts',
  fullyParallel: true,
  workers: '50%',
  // The machine may be busy with the unit tests and the bundles; what needed a second try is told.
  retries: 1,
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 412, height: 915 },
    timezoneId: 'Asia/Kuala_Lumpur',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.ROADS_BROWSER || undefined,
      // An address that is not this machine's own, as over a network without https
      args: [
        '--host-resolver-rules=MAP plain.test 127.0.0.1',
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
      ],
    },
  },
});
