/*
 * Each test sends an order, takes away the phone's record of it, sends a second order and counts
 * the different ids that the office received. The record goes by restoring an older backup or by
 * overwriting the database file.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { App } from './app';
import { enterFirst, enterOrder } from './steps';
import { expect, test } from './test';

const sendOrder = async (app: App, quantity: number): Promise<void> => {
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', quantity);
  await app.press('TRANSFER');
  // The next button is also called TRANSFER, so the dialog must be up before it is pressed.
  await app.see('CANCEL');
  await app.press('TRANSFER');
  await app.see(/transferred successfully/);
};

/**
 * A reused id collapses in the set, so two orders would give 1 instead of 2.
 */
const numbersOf = (orders: readonly { id: string }[]) => new Set(orders.map(({ id }) => id));

test("a phone restored from a backup doesn't reuse document numbers", async ({ phone, office }) => {
  await enterFirst(await phone.open());
  const backup = await phone.backUp();
  await sendOrder(await phone.open(), 3);
  await phone.replace(backup);
  const app = await phone.open();
  // An Android backup carries neither files nor keychain items, so the restored phone must be set
  // up again.
  if (phone.device.os === 'android') await enterFirst(app);
  await sendOrder(app, 7);
  expect(numbersOf(await office.received('transfer_order')).size).toBe(2);
});

test('damaged data is replaced without reusing document numbers', async ({ phone, office }) => {
  let app = await phone.open();
  await enterFirst(app);
  await sendOrder(app, 3);
  await phone.close();
  writeFileSync(join(phone.device.folder, 'documents/SQLite/serimaju.realm'), 'damaged'.repeat(1000));
  app = await phone.open();
  await app.press('Start again');
  await app.until(() => phone.device.isRestarting, 'a new start');
  app = await phone.open();
  await app.slide('START');
  await sendOrder(app, 7);
  expect(numbersOf(await office.received('transfer_order')).size).toBe(2);
});
