/*
 * Types a note in the delivery details of a shop's cart, then checks that a single press on Done
 * both keeps the text and closes the note.
 */
import { isField } from './screen';
import { logIn } from './steps';
import { expect, test } from './test';

test("the first tap on Done keeps a shop's note", async ({ phone }) => {
  const app = await phone.open();
  await logIn(app, 'shop');
  await app.press(/^Cart/);
  await app.press('Delivery details');
  await app.press('Note To Seller');
  const field = await app.until(() => app.find('Any note for seller?', isField)[0], 'the field');
  await app.until(() => app.all().some(([{ props }]) => props.paddingBottom > 100), 'the open keyboard');
  // Only a change event is sent, with no end of editing, so pressing Done has to keep the text.
  app.tell(field, 'topChange', { text: 'Ring twice', eventCount: 1 });
  await app.press('Done');
  await app.see('Ring twice');
  await app.until(() => app.find('Done').length === 0, 'the closed note');
  expect(phone.device.faults).toEqual([]);
});
