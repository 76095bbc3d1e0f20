/*
 * Starts the simulated phone's app several times to check what a start link and a late password do
 * to the login.
 */
import { logOut } from './steps';
import { expect, test } from './test';

test('a login link works once, even if it starts the app again', async ({ phone }) => {
  phone.device.startLink = 'ventora://sales:demo';
  let app = await phone.open();
  await app.slide('START');
  await app.see('Menu');
  await logOut(app);

  // `startLink` is still set from the first start, so the app gets the same address again.
  app = await phone.open();
  await app.see('LOGIN');
  await app.settled();
  expect(app.find('John')[0]?.props.text).toBe('');

  phone.device.startLink = 'ventora://manager:demo';
  app = await phone.open();
  await app.see('START');
});

test("a password's last letters count if the phone hands them over together with Enter", async ({
  phone,
}) => {
  const app = await phone.open();
  await app.write('John', 'sales');
  app.thread.occupy(400);
  await app.type('******', 'demo', 0);
  app.keys.pressEnter(await app.see('******'));
  await app.see('START');
});
