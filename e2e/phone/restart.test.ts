/*
 * Restarts the app at bad moments: during a delayed download, and after a first download whose
 * connection is then lost.
 */
import { enterFirst, logIn } from './steps';
import { expect, test } from './test';

test('nothing is written while a setting restarts the app', async ({ phone, office }) => {
  const { device } = phone;
  const app = await phone.open();
  await enterFirst(app);
  // Requests made after login, such as registering the phone, are still pending at that point.
  await office.misbehave({ match: '*', do: 'delay', ms: 2000, times: 99 });
  await app.press('Menu');
  await app.within('navigation').press('Settings');
  await app.press('Update Product List');
  await app.until(() => device.requests > 1, 'a download');
  await app.press('Fixed Font Size');
  await app.until(() => device.isRestarting, 'a new start');
  // Late replies can still cause writes, so the check waits until no request is left and the
  // screen has been unchanged for half a second.
  await app.until(() => device.requests === 0 && app.still() > 500, 'the end of all requests');
  expect(device.faults.filter((fault) => fault.startsWith('A write'))).toEqual([]);
});

test('a first download that is retried after a restart without a connection still offers its options', async ({
  phone,
}) => {
  const first = await phone.open();
  await logIn(first, 'sales');
  await first.see('START');
  // The connection goes before the second start, so the app can't finish the download unnoticed.
  phone.device.isOnline = false;
  const app = await phone.open();
  await app.see('The download is not complete');
  phone.device.isOnline = true;
  await app.press('Try again');
  await app.press('Last selling price history');
  await app.slide('START');
  await app.see('Menu');
});
