import { readFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { browserToStart } from './browser';

/** Draws the app's icons from its logo: `npx tsx tools/drawIcons.ts`. */

const BLUE = '#147efb';

/** `mark` is the logo's share of the picture. Phones crop the edges of adaptive icons. */
const PICTURES = [
  { file: 'assets/app/icon.png', size: 1024, ground: BLUE, mark: 0.86 },
  { file: 'assets/app/adaptive-icon.png', size: 1024, ground: 'transparent', mark: 0.62 },
  { file: 'assets/app/splash.png', size: 512, ground: 'transparent', mark: 1 },
  { file: 'public/favicon.png', size: 64, ground: BLUE, mark: 1, radius: 14 },
];

const draw = async (): Promise<void> => {
  const browser = await chromium.launch(browserToStart());
  const mark = readFileSync('assets/app/mark.svg').toString('base64');
  for (const { file, size, ground, mark: share, radius = 0 } of PICTURES) {
    const page = await browser.newPage({ viewport: { width: size, height: size } });
    await page.setContent(`<body style="margin:0"><div style="height:${size}px;border-radius:${radius}px;
      background:url(data:image/svg+xml;base64,${mark}) center/${share * 100}% no-repeat, ${ground}"></div>`);
    await page.screenshot({ path: file, omitBackground: true });
    await page.close();
  }
  await browser.close();
};

draw();
