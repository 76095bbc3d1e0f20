/*
 * Prints receipts while permission, Bluetooth and the printer fail in turn, and checks that the
 * pending receipt comes out once the problem is solved. A second test covers a device without
 * Bluetooth. The first one is a chain: later orders rely on the printer chosen at the start.
 */
import { printedText } from '@/output/printer/printedText';
import { enterFirst, enterOrder } from './steps';
import { expect, test } from './test';

test('receipts are printed on a known printer once its problems are solved', async ({ phone }) => {
  const { bluetooth, os } = phone.device;
  const [printer] = bluetooth.printers;
  let app = await phone.open();
  // Reads the variable app at each call, so it works on the newly opened app after a restart.
  const order = (quantity: number) =>
    enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', quantity);
  // Every order has another quantity, so its total can't be confused with an earlier receipt: 3
  // pieces at RM13.80 make RM41.40, and 5 make RM69.00.
  const receipt = (total: string) =>
    app.until(() => printedText(Uint8Array.from(printer.paper)).includes(total), `a receipt of ${total}`);

  await enterFirst(app);
  await order(3);
  phone.device.refused.add('android.permission.BLUETOOTH_CONNECT');
  await app.press('Print');
  if (os === 'android') {
    await app.see(/isn't allowed to use Bluetooth/);
    phone.device.refused.clear();
    await app.press('Scan');
  }
  await app.press('BT Printer 58');
  if (os === 'android') for (const choice of ['80mm', '203 dpi', 'OKAY']) await app.press(choice);
  // The paper is empty until the test print, so any length will do.
  await app.until(() => printer.paper.length, 'a test print');
  await app.press('Close');
  await receipt('RM41.40');

  app = await phone.open();
  await order(5);
  await app.press('Print');
  await receipt('RM69.00');

  app = await phone.open();
  bluetooth.isOn = false;
  await order(7);
  await app.press('Print');
  // Android itself asks whether to turn Bluetooth on.
  if (os === 'ios') {
    await app.see(/^Bluetooth is off/);
    bluetooth.isOn = true;
    await app.press('TRY AGAIN');
  }
  await receipt('RM96.60');

  if (os === 'android') {
    phone.device.refused.add('android.permission.BLUETOOTH_CONNECT');
    await order(9);
    await app.press('Print');
    await app.see(/isn't allowed to use Bluetooth/);
    phone.device.refused.clear();
    await app.press('TRY AGAIN');
    await receipt('RM124.20');
  }

  printer.isOn = false;
  await order(11);
  await app.press('Print');
  await app.see(/^The printer does not answer/);
  printer.isOn = true;
  await app.press('TRY AGAIN');
  await receipt('RM151.80');

  if (os === 'ios') {
    printer.hangs = true;
    await order(13);
    await app.press('Print');
    await app.see(/^The printer does not answer/);
    printer.hangs = false;
    await app.press('TRY AGAIN');
    await receipt('RM179.40');
  }
  // On Android, the test never turns Bluetooth back on itself, so this proves that the app's
  // request did.
  expect(bluetooth.isOn).toBe(true);
});

test('a device without Bluetooth shares a PDF instead of a receipt', async ({ phone }) => {
  const { device } = phone;
  device.bluetooth.isThere = false;
  const app = await phone.open();
  await enterFirst(app);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('Print');
  await app.press('Share PDF');
  await app.until(() => device.handedOver.some(({ to }) => to === 'share'), 'the shared PDF');
  // Complaints about something unsupported are expected without Bluetooth; any other fault fails
  // the test.
  expect(device.faults.filter((fault) => !/unsupported/.test(fault))).toEqual([]);
});
