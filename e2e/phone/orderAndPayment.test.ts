/*
 * Takes an order and a cheque payment from entry to the office, with the app opened anew between
 * the stages, so that each stage relies on what the phone has stored. On the way, the order is
 * shared as a PDF made from the company's template, and the camera is refused once.
 */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { enterFirst, enterOrder, openSection } from './steps';
import { expect, test } from './test';

/** The company's own template. */
const TEMPLATE = '<p>Seri Maju: @grand_qty pieces</p>';

test('an order and a payment survive a restart and reach the office', async ({ phone, office }) => {
  const { device } = phone;
  await office.set({ app_udf_pdf: Buffer.from(TEMPLATE).toString('base64') });
  let app = await phone.open();
  await enterFirst(app);
  expect(device.statusBar).toBe('dark-content');
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('SAVE');
  await app.see('Document is saved');

  app = await phone.open();
  await openSection(app, 'Sales Order', /^Saved/);
  await app.press('SO-SA-7-42');
  await app.press('PDF');
  await app.press('Okay');
  await app.press('Preference');
  await app.press('Name (ASC)');
  await app.press('Close');
  await app.settled();
  await app.press('Share');
  // Nothing handed over yet gives undefined, so this waits for the first file.
  const { what } = await app.until(() => device.handedOver.at(-1), 'the shared PDF');
  expect(readFileSync(fileURLToPath(what), 'utf8')).toContain('Seri Maju: 3 pieces');

  app = await phone.open();
  await openSection(app, 'Sales Order', /^Saved/);
  await app.press('TRANSFER');
  await app.press('Transfer');
  await app.see(/transferred successfully/);
  // The list must match as a whole, so an order sent twice fails here, too.
  expect(await office.received('transfer_order')).toMatchObject([{ id: 'SO-SA-7-42' }]);

  await openSection(app, 'Payment', /^New/);
  await app.press('Select Customer');
  await app.press('HOCK LEE PROVISION STORE');
  await app.press('Payment Method');
  await app.press('CHEQUE');
  await app.write(/^-|^Cheque/, 'A-1');
  // The refusal has to come before the tap, and is lifted before the second try.
  device.refused.add('camera');
  await app.press('Capture Photo');
  await app.see(/^The camera can’t be used/);
  device.refused.delete('camera');
  await app.press('Try again');
  await app.press('Take picture');
  await app.see('SAVE');
  await app.press('SAVE');
  await app.write('Amount', '100.00');
  await app.press('APPLY');
  await app.press('SAVE');
  await app.see('Payment is saved');
  await openSection(app, 'Payment', /^Saved/);
  await app.press('TRANSFER');
  await app.press('Transfer');
  await app.see(/successfully transferred/);
  const [payment] = await office.received('transfer_payment');
  const photo: string = payment.object.payment_dtl[0].payment_attachment;
  // Everything up to the last comma goes, which leaves the bare base64. The simulated photo is
  // text that starts with its size.
  expect(Buffer.from(photo.replace(/.*,/, ''), 'base64').toString()).toMatch(/^1600 × 1200/);
  expect(device.faults).toEqual([]);
});
