import type { Page } from '@playwright/test';

/** Draws a signature once the dialog has stopped moving. */
export const sign = async (page: Page): Promise<void> => {
  await page.getByLabel('Sign here').hover();
  await page.mouse.down();
  await page.mouse.move(280, 460, { steps: 5 });
  await page.mouse.up();
};
