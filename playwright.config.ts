import { defineConfig } from '@playwright/test';
import { browserToStart } from './tools/browser';

// Inherited by the workers.
process.env.E2E_RUN ??= String(process.pid);

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  // Separate for each run, because it is emptied at the start.
  outputDir: `.cache/e2e/${process.env.E2E_RUN}`,
  preserveOutput: 'failures-only',
  globalSetup: './e2e/buildApp.ts',
  fullyParallel: true,
  workers: '50%',
  // The machine may be busy with other tests. Tests that needed a retry are reported.
  retries: 1,
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 412, height: 915 },
    timezoneId: 'Asia/Kuala_Lumpur',
    screenshot: 'only-on-failure',
    launchOptions: {
      ...browserToStart(),
      // Simulates a network address without https.
      args: [
        '--host-resolver-rules=MAP plain.test 127.0.0.1',
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
      ],
    },
  },
});
