import type { Page } from '@playwright/test';
import { expect, press } from './app';

/** Logging in to the app. */

export const enter = async (page: Page, username: string, password = 'demo'): Promise<void> => {
  await page.getByLabel('username').fill(username);
  await page.getByLabel('password', { exact: true }).fill(password);
  await press(page, 'LOGIN');
};

/** The dialog takes the focus when it has opened. Keys pressed before that are lost. */
export const pressStart = async (page: Page): Promise<void> => {
  await expect(page.getByRole('checkbox').first()).toBeFocused();
  await page.getByRole('button', { name: 'START' }).press('Enter');
};

/** Drags the slider at the bottom of the options, by the given share of its width. */
export const slide = async (page: Page, share = 1): Promise<void> => {
  const start = page.getByRole('button', { name: 'START' });
  // Waits for the end of the animation.
  await start.hover();
  const bar = await start.boundingBox();
  if (!bar) throw new Error('The options of the first download are missing');
  const height = bar.y + bar.height / 2;
  await page.mouse.move(bar.x + 30, height);
  await page.mouse.down();
  await page.mouse.move(bar.x + 30 + (bar.width - 60) * share, height, { steps: 5 });
  await page.mouse.up();
};

/** Logs a salesperson in on a new device and waits for the first screen. */
export const enterFirst = async (page: Page, username: string): Promise<void> => {
  await page.goto('/');
  await enter(page, username);
  await slide(page);
  await page.getByRole('button', { name: 'Menu' }).waitFor();
};
