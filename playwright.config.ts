import { defineConfig } from '@playwright/test';
import { installedBrowser } from './tools/browser';

// Looked up once; the workers inherit it.
process.env.ROADS_BROWSER ??= installedBrowser() ?? '';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/roads',
  globalSetup: './e2e/buildApp.ts',
  fullyParallel: true,
  workers: 4,
  timeout: 60_000,
  use: {
    viewport: { width: 412, height: 915 },
    timezoneId: 'Asia/Kuala_Lumpur',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.ROADS_BROWSER || undefined,
      // An address that is not this machine's own, as over a network without https
      args: ['--host-resolver-rules=MAP plain.test 127.0.0.1'],
    },
  },
});
