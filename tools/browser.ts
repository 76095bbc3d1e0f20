import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

const runs = (browser: string): boolean =>
  existsSync(browser) && spawnSync(browser, ['--version'], { timeout: 20_000 }).status === 0;

/** A browser of this machine; none: Playwright's own is used. */
export const installedBrowser = (): string | undefined => {
  const folders = String(process.env.PATH).split(delimiter);
  return [...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))), MAC].find(runs);
};

const install = (command: string): boolean =>
  spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0;

/** Sees to it that there is a browser for the roads: the machine's, else Playwright's, else the system's package. */
export const prepareBrowser = (): void => {
  if (installedBrowser() || runs(chromium.executablePath())) return;
  console.log('Fetching a browser…');
  if (install('npx playwright install chromium') && runs(chromium.executablePath())) return;
  install('apt-get -qq update && apt-get -qq install -y chromium');
};
