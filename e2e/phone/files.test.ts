/*
 * Gives a product picture and an attachment type names full of spaces, brackets and percent signs,
 * then checks that the files still open. A second PDF, marked as encrypted, takes the other path
 * and is handed to another app on Android. No step may leave a fault on the device.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { App } from './app';
import { enterFirst, enterOrder } from './steps';
import { expect, test } from './test';

const TYPE = 'SHOP FRONT 店面 [50%]';

/**
 * The type is pressed twice: first to choose it for the file, then after SAVE to open what was
 * attached.
 */
const attach = async (app: App, type: string): Promise<void> => {
  await app.press('Add a PDF');
  await app.press(type);
  await app.press('SAVE');
  await app.press(type);
};

test('pictures and PDFs open whatever their names are, and locked PDFs in another app', async ({
  phone,
  office,
}) => {
  const { device } = phone;
  await office.change('products', 'KOPI01', { image_url: 'http://office.invalid/images/kopi [1]|50%.png' });
  await office.change('uploadTypes', TYPE, { type_name: TYPE, type_status: 1 });
  const app = await phone.open();
  await enterFirst(app);
  const pictures = join(device.folder, 'documents/Downloads/Images');
  // The space and both brackets become underscores in the stored name: "kopi [1]" turns into
  // "kopi__1_".
  await app.until(() => readdirSync(pictures).some((name) => name.includes('kopi__1_')), 'the picture');

  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('Add-On');
  await app.press('Attachments');
  device.chosenFile = '%PDF-1.4';
  await attach(app, TYPE);
  // The PDF's view is looked up by its native name, since it offers no text to search for.
  await app.until(() => app.all().some(([{ name }]) => name === 'RNPdfRendererView'), 'the PDF');
  await app.settled();
  expect(app.find(/error/)).toEqual([]);

  await app.press('Close');
  device.chosenFile = '%PDF-1.4 trailer << /Encrypt 5 0 R >>';
  await attach(app, 'DELIVERY');
  if (device.os === 'android') {
    await app.press('Share PDF');
    await app.until(() => device.handedOver.some(({ to }) => to === 'share'), 'the shared PDF');
  }
  expect(device.faults).toEqual([]);
});
