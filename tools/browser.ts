import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';
import { run, runCommand } from './run';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

const runs = (browser: string): boolean =>
  existsSync(browser) && spawnSync(browser, ['--version'], { timeout: 20_000 }).status === 0;

const installedBrowser = (): string | undefined => {
  const folders = String(process.env.PATH).split(delimiter);
  return [...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))), MAC].find(runs);
};

const hasOwnBrowser = (): boolean => runs(chromium.executablePath());

/**
 * How Playwright starts the browser: its own one in full, so that tests are the same on every machine, or an
 * installed one where that can't be downloaded. Playwright's small headless browser ignores a profile's settings.
 */
export const browserToStart = (): { channel: string } | { executablePath: string | undefined } =>
  hasOwnBrowser() ? { channel: 'chromium' } : { executablePath: installedBrowser() };

/** The path of the same browser, to start it without Playwright. */
export const browserPath = (): string | undefined =>
  hasOwnBrowser() ? chromium.executablePath() : installedBrowser();

/** Shows the progress on one line if the terminal supports it. */
const showShare = (output: string): void => {
  const share = output.match(/\d+%/g)?.at(-1);
  if (share && process.stdout.isTTY) process.stdout.write(`\rDownloading a browser… ${share} `);
};

const WAYS = [
  () => run('@playwright/test/cli.js', ['install', '--no-shell', 'chromium'], {}, showShare),
  // Also brings the system's libraries that a browser needs.
  () => runCommand('apt-get -qq update && apt-get -qq install -y chromium', [], { shell: true }),
];

/** Ensures that there is a browser for the end-to-end tests. */
export const prepareBrowser = async (): Promise<void> => {
  if (hasOwnBrowser()) return;
  console.log('Downloading a browser. This takes a few minutes…');
  const outputs: string[] = [];
  for (const fetch of WAYS) {
    outputs.push((await fetch()).output);
    if (browserPath()) return;
  }
  console.error(`No browser could be downloaded. Install Chromium or Chrome.\n${outputs.join('\n')}`);
};
