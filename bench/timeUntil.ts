import type { Page } from '@playwright/test';

/** An init script for pages in which `timeUntil` measures from the last click. */
export const NOTE_CLICKS = `addEventListener('click', ({ timeStamp }) => { globalThis.clickedAt = timeStamp; }, true)`;

/** The time in ms from opening the page, or from the last click in it, until a text or button is drawn. */
export const timeUntil = async (page: Page, text: string): Promise<number> => {
  // Looks at each frame. `waitFor` pauses for up to half a second.
  const time = await page.waitForFunction((path) => {
    const found = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_ITERATOR_TYPE);
    for (let node = found.iterateNext(); node; node = found.iterateNext()) {
      const { clickedAt = 0 } = globalThis as { clickedAt?: number };
      if ((node as Element).checkVisibility()) return performance.now() - clickedAt;
    }
  }, `//body//*[@aria-label="${text}" or text()[contains(., "${text}")]]`);
  return Number(await time.jsonValue());
};
