import { expect, test } from './app';

const PAGE = '<!DOCTYPE html><h1>Looked at</h1><script>localStorage.setItem("stolen", "yes")</script>';

test('a downloaded HTML file is displayed, but never runs as part of the app', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
  // The app registers the worker that serves its files.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.evaluate(async (content) => {
    const cache = await caches.open('device-files');
    const file = () => new Response(content, { headers: { 'Content-Type': 'text/html' } });
    await cache.put('/device-files/picture.png', file());
    await cache.put('/device-files/script.js', new Response('localStorage.setItem("stolen", "yes")'));
  }, PAGE);

  // In frames and as a script of the app.
  const ran = await page.evaluate(async (content) => {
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
  await page.goto('/');
  expect(await page.evaluate(() => localStorage.getItem('stolen'))).toBeNull();
});
