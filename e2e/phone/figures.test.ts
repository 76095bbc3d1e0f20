/*
 * Enters figures by key, scan and button, and checks which value the app finally uses. Most tests
 * set `busyFor` or leave no gap between keys, so that a key or tap arrives while the app is still
 * working on an earlier one. The result is read in the cart or in the field itself, where a lost
 * or surplus digit would show.
 */
import type { App } from './app';
import { enterFirst, logIn, openSection } from './steps';
import { expect, test } from './test';

const BARCODE = '9550001234567';

/**
 * Ends on the product's form: `QTY` must be visible before the callers type.
 */
const openProduct = async (app: App, product: string): Promise<void> => {
  await app.press('LUMOSEARCH');
  await app.write(/^Search product/, product);
  await app.press(product);
  await app.see('QTY');
};

test.for([0, 60, 400])(
  'what was typed last counts if the phone is busy for %i ms',
  async (time, { phone }) => {
    const app = await phone.open();
    await enterFirst(app);
    phone.device.busyFor = () => time;
    await openProduct(app, 'KOPI01');
    // With a gap of 0 the button is pressed right after the 2, so a lost last key would leave 1
    // PKT in the cart.
    await app.type('QTY', '12', 0);
    await app.press('ADD & GO CART');
    await app.see('12 PKT');
  },
);

test("goods aren't added when the quantity typed last is refused", async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await openProduct(app, 'KOPI01');
  await app.type('QTY', '1,5', 0);
  await app.press('ADD & GO CART');
  await app.press('OKAY');
  await app.type('QTY', '5');
  await app.press('ADD & GO CART');
  await app.see('5 PKT');
});

test("goods aren't added while their length can't be read", async ({ phone, office }) => {
  await office.set({ app_length_calc: 1 });
  const app = await phone.open();
  await enterFirst(app);
  await openProduct(app, 'KOPI01');
  await app.write('Length', '6,5m');
  await app.press('ADD & GO CART');
  await app.press('OKAY');
  // 15 feet 8 inches are 15 + 8/12 = 15.67 feet, and the curly marks come out as straight ones.
  await app.write('Length', '15’8”');
  await app.press('ADD & GO CART');
  await app.see(/15'8".*15\.67/);
});

test('a scanned barcode changes no figure if the phone is busy during the scan', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await openProduct(app, 'KOPI01');
  await app.type('QTY', '5');
  // Eight scans in all: two fields, each with the phone busy after the first, fourth, twelfth or
  // last of the 13 digits.
  for (const field of ['Price', 'QTY'])
    for (const busyKey of [1, 4, 12, 13]) {
      // Starts at 0 for each scan, since `scan` calls `busyFor` once per key and the count must
      // match the key's position.
      let keys = 0;
      phone.device.busyFor = () => (++keys === busyKey ? 60 : 0);
      await app.scan(field, BARCODE);
      await app.settled();
    }
  await app.press('ADD & GO CART');
  await app.see('5 PKT');
  expect(app.find('RM12.90').length).toBeGreaterThan(0);
});

test('a barcode scanned into the search opens its product if the phone is busy', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await app.press('LUMOSEARCH');
  phone.device.busyFor = () => 60;
  await app.scan(/^Search product/, 'KOPI01');
  await app.see('QTY');
});

test('a stored whole quantity counts each quick tap and ignores a typed fraction', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await openSection(app, 'Purchase Req.', /^New/);
  await app.press('ADD NEW ITEM');
  await app.write(/^Search product/, 'MEE02');
  await app.see('Quantity MEE02');
  // Nine taps from an empty field must give 9, so none may be lost while an earlier one is being
  // stored.
  await app.hammer('Increase');
  await app.press('Close');
  await app.settled();
  expect((await app.see('Quantity MEE02')).props.text).toBe('9');
  // The 1 takes the place of the 9, and the 2 and 5 behind the point are dropped, which leaves
  // "1.".
  await app.type('Quantity MEE02', '1.25');
  expect((await app.see('Quantity MEE02')).props.text).toBe('1.');
});

test('a quantity that grows too large leaves the last one that was meant', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await app.press('Options');
  await app.press(/^Item List/);
  await app.press('Rice & Noodles');
  await app.type('Quantity MEE01', '3');
  await app.see('RM10.20');
  // Sets the typed 3 apart from the scan, whose 13 keys at 60 ms take about 780 ms, less than this
  // pause.
  await new Promise((resolve) => setTimeout(resolve, 1200));
  // A slow scanner types like a user.
  await app.type('Quantity MEE01', BARCODE, 60);
  await app.press('Cart');
  await app.see('3 PKT');
});

test('a typed quantity gives way to that of an offer', async ({ phone }) => {
  const app = await phone.open();
  await logIn(app, 'market');
  await app.press('Search');
  await app.write('Search product...', 'KOPI01');
  await app.press(/KOPI01/);
  await app.type('Quantity', '3');
  // The offer replaces the 3 and isn't added to it: 12 packets at 11.61 make 139.32, where adding
  // would give 15.
  await app.press(/^12 PKT for/);
  await app.see('Total: RM139.32');
  expect((await app.see('Quantity')).props.text).toBe('12');
});
