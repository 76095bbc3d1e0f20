/*
 * Saves an order, opens the app again and transfers the order from the saved list. The office must
 * get exactly this one order, and the device must have noted no faults.
 */
import { enterFirst, enterOrder, openSection } from './steps';
import { expect, test } from './test';

test('an order outlives the app and arrives at the office', async ({ phone, office }) => {
  let app = await phone.open();
  await enterFirst(app);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('SAVE');
  await app.see('Document is saved');

  app = await phone.open();
  await openSection(app, 'Sales Order', /^Saved/);
  await app.press('TRANSFER');
  await app.press('Transfer');
  await app.see(/transferred successfully/);
  expect(await office.received('transfer_order')).toMatchObject([{ id: 'SO-SA-7-42' }]);
  expect(phone.device.faults).toEqual([]);
});
