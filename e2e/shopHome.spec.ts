/*
 * Plays what a shop does besides ordering: searching, marking favourites, and signing documents
 * and statements. The entries to sign are put into the office's ledger before the login, and the
 * signing requests are then held, dropped or aborted at a chosen moment. The tests check that slow
 * or failed replies reach the shop without getting in its way, and that a second login on the same
 * page finds nothing of the first.
 */
import type { Page } from '@playwright/test';
import { day } from '../backoffice/data/clock';
import { answer, expect, held, press, test } from './app';
import { enter } from './login';
import { pdfText } from './pdfText';
import { sign } from './sign';

/** The statement opens at the latest month, which may have begun today. */
const owed = {
  cust_code: '300-L001',
  date: day(),
  due: day(),
  amount: 35,
  open: 35,
  signed: '',
  lines: [],
};

const open = (page: Page, name: RegExp) => page.getByRole('tab', { name }).click();

test('a shop finds products, signs its statement, and leaves nothing for the next user', async ({
  page,
  office,
}) => {
  // Chinese characters have to survive the way into the PDF, which is read back after the upload
  // below.
  await office.change('customers', '300-L001', { cust_company_name: '美好超市' });
  await office.change('ledger', 'debit dn-1', { ...owed, type: 'Debit', code: 'DN-1' });
  await office.change('ledger', 'invoice iv-1', { ...owed, type: 'Invoice', code: 'IV-1' });
  await page.goto('/');
  await enter(page, 'market');
  await expect(page.getByText('Previously Bought Items')).toBeVisible();

  await press(page, 'Search');
  await page.getByRole('searchbox').fill('kopi');
  await page.getByRole('button', { name: /KOPI01.*\/PKT/ }).click();
  await press(page, 'Favourite');
  await press(page, 'Back');
  // The search for 'kopi' was remembered when its product was opened, and emptying the field shows
  // the list.
  await page.getByRole('searchbox').fill('');
  await expect(page.getByText('Recent searches')).toBeVisible();
  await press(page, 'Back');
  await open(page, /Favourites/);
  await expect(page.getByRole('button', { name: /KOPI01.*\/PKT/ })).toBeVisible();

  await open(page, /Statement/);
  await press(page, 'Select');
  // The space after the number keeps the pattern from matching a longer one such as DN-10.
  await page.getByRole('button', { name: /DN-1 / }).click();
  await page.getByRole('button', { name: /IV-1 / }).click();
  await press(page, 'View');
  await press(page, 'Confirm');
  await sign(page);
  // The shop doesn't wait for a slow reply.
  const signing = held(page, /signDocuments/);
  await press(page, 'Done');
  await press(page, 'Close');
  await press(page, 'Back');
  // Listens before the held reply is let through, because the statement is loaded anew right after
  // it.
  const isLoadedAnew = page.waitForRequest(/agingDetailed/);
  await (await signing).continue();
  await expect(page.getByText(/Document #DN-\d+ has been confirmed/)).toBeVisible();
  await isLoadedAnew;
  await press(page, 'History');
  await page.getByRole('button', { name: /DN-.*RM/ }).click();
  await expect(page.getByText(/Signed at: \d/)).toBeVisible();
  await press(page, 'Back');

  // Ends where the statement can be uploaded or left. It runs twice, since leaving without the
  // upload gives up the first signature.
  const signStatement = async () => {
    await press(page, 'Generate Statement');
    await press(page, 'SIGN');
    await sign(page);
    await press(page, 'DONE');
  };
  await signStatement();
  // The upload started by going back fails, so the shop can still share the file or leave without
  // it.
  await office.misbehave({ match: 'uploadSignedStatement', do: 'dropBefore' });
  await page.getByRole('link', { name: /back$/ }).click();
  await answer(page, 'UPLOAD');
  await answer(page, 'CANCEL');
  const isShared = page.waitForEvent('download');
  await press(page, 'Share');
  await isShared;
  await page.getByRole('link', { name: /back$/ }).click();
  await answer(page, 'Leave without it');
  await signStatement();
  await press(page, 'UPLOAD');
  await expect(page.getByText('Document submitted')).toBeVisible();
  // The dropped upload never reached the office, so the first one received is the second try.
  const [sent] = await office.received('uploadSignedStatement');
  expect(pdfText(Buffer.from(sent.object.file, 'base64')).flat().join(' ')).toContain('美好超市');

  await open(page, /Settings/);
  await press(page, 'Logout');
  await enter(page, 'shop');
  await press(page, 'Search');
  await expect(page.getByText('What are you looking for?')).toBeVisible();
  await expect(page.getByText('Recent searches')).toBeHidden();
  await press(page, 'Back');
  await open(page, /Favourites/);
  await expect(page.getByText('No favourites')).toBeVisible();
});

test("a shop's statement that takes long does not cover what it does meanwhile", async ({ page }) => {
  await page.goto('/');
  await enter(page, 'market');
  await open(page, /Statement/);
  // Held so that the shop is on another tab when its statement arrives. It is then offered with
  // 'OPEN' and doesn't open by itself.
  const asked = held(page, /agingSelfOrder/);
  await press(page, 'Generate Statement');
  const statement = await asked;
  await open(page, /Favourites/);
  await statement.continue();
  await press(page, 'OPEN');
  await expect(page.getByRole('button', { name: 'SIGN' })).toBeVisible();
});

test("a signature that fails after its shop has logged out isn't offered to the next one", async ({
  page,
  office,
}) => {
  await office.change('ledger', 'invoice iv-1', { ...owed, type: 'Invoice', code: 'IV-1' });
  await page.goto('/');
  await enter(page, 'market');
  await open(page, /Statement/);
  await press(page, 'Select');
  await page.getByRole('button', { name: /IV-1 / }).click();
  await press(page, 'View');
  await press(page, 'Confirm');
  await sign(page);
  const signing = held(page, /signDocuments/);
  await press(page, 'Done');
  const request = await signing;
  await press(page, 'Close');
  await press(page, 'Back');
  await open(page, /Settings/);
  await press(page, 'Logout');
  // Fails only after the logout, when the shop it belongs to is gone.
  await request.abort();
  await enter(page, 'shop');
  // A window left by the failed signature would stop this click if it covered the tabs.
  await open(page, /Favourites/);
  await expect(page.getByText('No favourites')).toBeVisible();
});
