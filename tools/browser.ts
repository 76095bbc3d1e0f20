import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';
import { run, runCommand } from './run';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

const runs = (browser: string): boolean =>
  existsSync(browser) && spawnSync(browser, ['--version'], { timeout: 20_000 }).status === 0;

/** The path of an installed browser. If there is none, Playwright's own is used. */
export const installedBrowser = (): string | undefined => {
  const folders = String(process.env.PATH).split(delimiter);
  return [...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))), MAC].find(runs);
};

const hasBrowser = (): boolean => installedBrowser() !== undefined || runs(chromium.executablePath());

/** Shows the progress on one line if the terminal supports it. */
const showShare = (output: string): void => {
  const share = output.match(/\d+%/g)?.at(-1);
  if (share && process.stdout.isTTY) process.stdout.write(`\rDownloading a browser… ${share} `);
};

const WAYS = [
  () => run('@playwright/test/cli.js', ['install', 'chromium'], {}, showShare),
  () => runCommand('apt-get -qq update && apt-get -qq install -y chromium', [], { shell: true }),
];

/**
 * Ensures that there is a browser for the end-to-end tests: an installed one, Playwright's, or the system's
 * package.
 */
export const prepareBrowser = async (): Promise<void> => {
  if (hasBrowser()) return;
  console.log('Downloading a browser. This takes a few minutes…');
  const outputs: string[] = [];
  for (const fetch of WAYS) {
    outputs.push((await fetch()).output);
    if (hasBrowser()) return;
  }
  console.error(`No browser could be downloaded. Install Chromium or Chrome.\n${outputs.join('\n')}`);
};
