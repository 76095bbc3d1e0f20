import { logOut } from './steps';
import { expect, test } from './test';

test('a login link works once, even if it starts the app again', async ({ phone }) => {
  phone.device.startLink = 'ventora://sales:demo';
  let app = await phone.open();
  await app.slide('START');
  await app.see('Menu');
  await logOut(app);

  app = await phone.open();
  await app.see('LOGIN');
  await app.settled();
  expect(app.find('John')[0]?.props.text).toBe('');

  phone.device.startLink = 'ventora://manager:demo';
  app = await phone.open();
  await app.see('START');
});
