/*
 * Switches `device.isFull` on and off between steps, so that a chosen write fails while the ones
 * around it succeed. Each test checks that the app explains the failure or stays usable, and that
 * the same step works once there is space. The order of the switches matters: whatever a later
 * step relies on has to be stored before the storage fills up.
 */
import { navigationOf } from './navigation';
import { enterFirst, enterOrder, logIn, logOut, openSection } from './steps';
import { test } from './test';

test('a full phone says why it cannot log in, transfer or log out', async ({ phone }) => {
  const { device } = phone;
  const app = await phone.open();
  device.isFull = true;
  await logIn(app, 'sales');
  await app.press('OKAY');
  device.isFull = false;
  // Nothing is entered again, so the form must have kept the login through the failure.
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

  await app.press('Menu');
  // Limits the search to the menu, so that a Logout elsewhere on the screen can't be pressed
  // instead.
  await app.within('navigation').press('Logout');
  await app.press('Yes');
  await app.press('OKAY');
  device.isFull = false;
  await logOut(app);
});

test('a refused stock transfer can still be read on a full phone, which says why it cannot be sent', async ({
  phone,
  office,
}) => {
  await office.set({ app_stock_transfer: { enable: 1, wh_code: 'NORTH' } });
  const app = await phone.open();
  await enterFirst(app);
  await openSection(app, 'Stock Transfer', /^New/);
  await app.press('Add products');
  await app.write(/^Search/, 'MEE02');
  await app.press('MEE02');
  await app.write('Quantity PKT', '10');
  await app.press('SAVE');
  await app.press('Stock Transfer, back');
  // The office turns down the 10 packets with a reason, which the app must have received before
  // the phone is full.
  await office.misbehave({ match: 'transferStockTransfer', do: 'refuse', key: 0, message: 'Only 6 left' });
  await app.press('TRANSFER');
  await app.press('Transfer');
  await app.see(/Only 6 left/);
  await app.press('Later');
  phone.device.isFull = true;
  await openSection(app, 'Stock Transfer', /^Saved/);
  await app.press('TRANSFER');
  await app.press('Transfer');
  // The white space in front means that the message must follow other text, not stand alone.
  await app.see(/\s+This device is full/);
});

test('screens open on a full phone, and number their records once there is space', async ({ phone }) => {
  const { device } = phone;
  const app = await phone.open();
  await enterFirst(app);
  const { open } = await navigationOf(app, 'Drawer', 'Menu');
  // Lets the work of the first login finish, so that the full storage only affects the screens
  // opened below.
  await app.settled();
  device.isFull = true;
  await open('Cart', 'Camera');
  await app.see(/^In this module/);
  await app.press('OKAY');
  await open('StockTakeBag', 'StockTakeBag');
  await app.see(/^Nothing is counted yet/);

  await open('PurchaseRequest', 'PurchaseRequest');
  await app.see(/^What do you need/);
  device.isFull = false;
  // The request was opened without space; changing its location from HQ to VAN1 once there is some
  // must bring up a number that starts with POR.
  await app.press('HQ');
  await app.press('VAN1');
  await app.see(/^POR/);
  device.isFull = true;

  await openSection(app, 'Payment', /^New/);
  await app.press('Select Customer');
  await app.press('HOCK LEE PROVISION STORE');
  await app.press('Payment Method');
  await app.press('CASH');
  await app.write('Amount', '100.00');
  await app.press('APPLY');
  await app.press('SAVE');
  await app.see(/^The payment could not be saved/);
  await app.press('OKAY');
  device.isFull = false;
  // Saves the same form without filling it in again, so the failed attempt must not have cleared
  // it.
  await app.press('SAVE');
  await app.see('Payment is saved');

  await app.press('Menu');
  await app.press('Service Request');
  await app.press('CREATE NEW');
  await app.press('CHOOSE CUSTOMER');
  await app.press('Bakeri Bunga Raya');
  await app.press('CHOOSE PIC');
  await app.press('Rosnah');
  await app.settled();
  device.isFull = true;
  await app.press('SEND');
  await app.see(/^Action saving failed/);
  device.isFull = false;
  await app.press('RETRY');
  await app.see('Update is successful');
  device.isFull = true;

  await openSection(app, 'Invoice', /^New/);
  await app.see('New Invoice');
  // The invoice was opened on a full phone, and space returns before goods are entered. A number
  // must then appear behind the # before SAVE is pressed.
  device.isFull = false;
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.see(/^#./);
  await app.press('SAVE');
  await app.see('Document is saved');
});
