/*
 * Sends a push message to the running app, and checks that it is shown once and that CLEAR appears
 * after choosing Sales Order in the menu.
 */
import { enterFirst } from './steps';
import { expect, test } from './test';

test('a push message about stock is shown and marks the menu', async ({ phone }) => {
  const { device } = phone;
  const app = await phone.open();
  await enterFirst(app);
  device.push.receive({ notificationId: '1', title: 'Out of stock' });
  await app.press('Menu');
  const drawer = app.within('navigation');
  await drawer.press('Sales Order');
  await drawer.see('CLEAR');
  expect(device.push.shown).toEqual(['1']);
  expect(device.faults).toEqual([]);
});
