import { enterFirst } from './steps';
import { expect, test } from './test';

test('a setting that starts the app anew ends a download first', async ({ phone, office }) => {
  const { device } = phone;
  const app = await phone.open();
  await enterFirst(app);
  await app.press('Menu');
  await app.within('navigation').press('Settings');
  const isIdle = () => device.requests === 0 && app.still() > 500;
  await app.until(isIdle, 'the end of what the login began');
  await office.misbehave({ match: 'product_download_batch', do: 'delay', ms: 500 });
  await app.press('Update Product List');
  await app.until(() => device.requests, 'a download');
  await app.press('Fixed Font Size');
  await app.until(() => device.isRestarting, 'a new start');
  await app.until(isIdle, 'the end of all requests');
  expect(device.faults.filter((fault) => fault.startsWith('A write'))).toEqual([]);
});
