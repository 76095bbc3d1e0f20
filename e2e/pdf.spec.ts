/*
 * Converts HTML to PDF in a real browser and reads the text back by page and line. openConverter
 * loads the converter into an empty page, and pagesOf runs it there and hands the result to
 * pdfText.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { buildPage } from './buildPage';
import { pdfText } from './pdfText';

const ADDRESS = 'https://pdf.test/';
/**
 * The build starts once when the module loads, and the tests share its promise.
 */
const files = buildPage('e2e/pdfPage.ts');

const openConverter = async (page: Page): Promise<void> => {
  const script = (await files).get('pdfPage.js');
  // Answers the bare address with a small page and everything else with the script, so no server
  // is needed. Module scripts run before the load event that goto waits for, so window.convert is
  // ready afterwards.
  await page.route(`${ADDRESS}**`, (route) =>
    route.request().url() === ADDRESS
      ? route.fulfill({ contentType: 'text/html', body: '<script type="module" src="pdfPage.js"></script>' })
      : route.fulfill({ contentType: 'text/javascript', body: Buffer.from(script ?? '') }),
  );
  await page.goto(ADDRESS);
};

const pagesOf = async (page: Page, html: string): Promise<string[][]> => {
  const base64 = await page.evaluate(async (given) => {
    const { base64 = '' } = await window.convert({ html: given, fileName: 'test', base64: true });
    return base64;
  }, html);
  return pdfText(Buffer.from(base64, 'base64'));
};

test('a long document is split between rows, and every line is present once', async ({ page }) => {
  await openConverter(page);
  // The narrow table wraps the remarks, so 700 rows must give more than 1400 lines.
  const words = Array.from({ length: 700 }, (_, row) => [
    `row${row}`,
    `绿茶 😀 a remark that goes on over the next line ${row}`,
  ]);
  const rows = words.map((cells) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`);
  const pages = await pagesOf(
    page,
    `<style>tr { page-break-inside: avoid } table { width: 240px }</style><p>the start</p><table>${rows.join('')}</table>
    <p style="page-break-before: always">the end</p><p style="page-break-after: always"></p>`,
  );
  expect(pages.flat().join(' ')).toBe(['the start', ...words.flat(), 'the end'].join(' '));
  expect(pages.flat().length).toBeGreaterThan(2 * words.length);
  expect(pages.length).toBeGreaterThan(10);
  // A page in the middle must begin with a row's first cell. One that began with a remark would
  // have cut a row in two.
  for (const [first] of pages.slice(1, -1)) expect(first).toMatch(/^row/);
  expect(pages.at(-1)).toEqual(['the end']);
});

test("a page that isn't valid XML is converted without running its scripts", async ({ page }) => {
  await openConverter(page);
  const pages = await pagesOf(
    page,
    `<o:p>word</o:p><p @1_remark hidden>unseen</p><p>&lt;b&gt; &amp; \u0007$&amp;</p>
    <img src="x" onerror="parent.document.title = 'run'"><script>parent.document.title = 'run'</script>`,
  );
  // The bell character isn't allowed in XML, so it may vanish or be replaced. `$&` has a meaning
  // in String.replace and must come out unchanged.
  expect(pages).toEqual([['word', expect.stringMatching(/^<b> & .?\$&$/)]]);
  expect(await page.title()).toBe('');
});
