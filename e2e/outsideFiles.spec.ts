/*
 * Tries to run script from a cached file and from the path of a link. The first test looks for a
 * mark in localStorage, the second for a dialog.
 */
import { expect, press, test } from './app';

/**
 * The mark lands in the app's localStorage only if the script runs with the app's origin.
 */
const PAGE = '<!DOCTYPE html><h1>Looked at</h1><script>localStorage.setItem("stolen", "yes")</script>';

test('a downloaded HTML file is displayed, but never runs as part of the app', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
  // The app registers the worker that serves its files.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.evaluate(async (content) => {
    const cache = await caches.open('device-files');
    // A new Response is made for the cache, because a body can be read only once. The HTML type
    // contradicts the name picture.png on purpose.
    const file = () => new Response(content, { headers: { 'Content-Type': 'text/html' } });
    await cache.put('/device-files/picture.png', file());
    await cache.put('/device-files/script.js', new Response('localStorage.setItem("stolen", "yes")'));
  }, PAGE);

  // In frames and as a script of the app.
  const ran = await page.evaluate(async (content) => {
    // Errors end the wait as well as loads, so a blocked script doesn't hang the test.
    const add = (name: string, fields: object) =>
      new Promise((done) => {
        const element = Object.assign(document.createElement(name), fields, { onload: done, onerror: done });
        document.body.append(element);
      });
    await add('iframe', { src: '/device-files/picture.png' });
    await add('iframe', { srcdoc: content });
    await add('iframe', { src: URL.createObjectURL(new Blob([content], { type: 'text/html' })) });
    await add('script', { src: '/device-files/script.js' });
    return localStorage.getItem('stolen');
  }, PAGE);
  expect(ran).toBeNull();

  await page.goto('/device-files/picture.png');
  await expect(page.getByRole('heading', { name: 'Looked at' })).toBeVisible();
  // localStorage belongs to an origin, so the mark is looked up from a page of the app.
  await page.goto('/');
  expect(await page.evaluate(() => localStorage.getItem('stolen'))).toBeNull();
});

test('a link to the payment page of the stand-in runs no script', async ({ page }) => {
  const dialogs: string[] = [];
  page.on('dialog', (dialog) => {
    dialogs.push(dialog.message());
    return dialog.dismiss();
  });
  // If the path were put unescaped into a quoted script string, the quote would end that string
  // and alert would run.
  await page.goto("/payment_create/serimaju/'-alert(1)-'/300-A001/5");
  await press(page, 'Pay now');
  await expect(page.getByText('You can close this page.')).toBeVisible();
  expect(dialogs).toEqual([]);
});
