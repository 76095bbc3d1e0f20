import { enterOrder, logIn, logOut, openSection } from './steps';
import { test } from './test';

test('a full phone says why it cannot log in, transfer or log out', async ({ phone }) => {
  const { device } = phone;
  const app = await phone.open();
  device.isFull = true;
  await logIn(app, 'sales');
  await app.press('OKAY');
  device.isFull = false;
  await app.press('LOGIN');
  await app.slide('START');

  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('SAVE');
  await app.see('Document is saved');
  await openSection(app, 'Sales Order', /^Saved/);
  device.isFull = true;
  await app.press('TRANSFER');
  await app.press('Transfer');
  await app.see(/^Document transfer is failed\s+This device is full/);
  await app.press('Later');

  // The payment's number can't be stored.
  await openSection(app, 'Payment', /^New/);
  await app.see(/^This page can’t be shown/);
  device.isFull = false;
  await app.press('Try again');
  await app.see('Select Customer');
  device.isFull = true;

  await app.press('Menu');
  await app.within('navigation').press('Logout');
  await app.press('Yes');
  await app.press('OKAY');
  device.isFull = false;
  await logOut(app);
});
