import type { App } from './app';
import { enterFirst, enterOrder } from './steps';
import { expect, test } from './test';

const sendOrder = async (app: App, quantity: number): Promise<void> => {
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', quantity);
  await app.press('TRANSFER');
  await app.see('CANCEL');
  await app.press('TRANSFER');
  await app.see(/transferred successfully/);
};

test('a phone set up from a backup issues no document number of the old one', async ({ phone, office }) => {
  await enterFirst(await phone.open());
  const backup = await phone.backUp();
  await sendOrder(await phone.open(), 3);
  await phone.replace(backup);
  await sendOrder(await phone.open(), 7);
  const orders: { id: string }[] = await office.received('transfer_order');
  expect(new Set(orders.map(({ id }) => id)).size).toBe(2);
});
