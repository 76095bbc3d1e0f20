/*
 * Presses SAVE more often than needed, or while a request is still under way, and checks what was
 * saved in the end. The first test fires quick taps at two kinds of sales order, the second saves
 * an invoice during its payment's transfer.
 */
import { enterFirst, enterOrder, openSection } from './steps';
import { expect, test } from './test';

test('further taps on SAVE do nothing, even before the cart is drawn empty', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app);
  await openSection(app, 'Sales Order', /^Bundle Purchase/);
  await app.press('SELECT CUSTOMER');
  await app.press('HOCK LEE PROVISION STORE', 0);
  await app.press('LUMOSEARCH');
  await app.press(/^Festive season deals/);
  await app.press(/^Mix any three/);
  for (const code of ['BISK02', 'BISK03', 'KERO01']) await app.write(`Quantity ${code}`, '1');
  await app.press('ADD');
  await app.press('Go to cart');
  // Nine taps, about 5 ms apart, go to the view found at the start, even if the screen changes
  // meanwhile.
  await app.hammer('SAVE');
  await app.see('Search for a bundle to begin.');

  await openSection(app, 'Sales Order', /^New/);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.hammer('SAVE');
  await app.see(/^Choose the customer/);
  // An error message could still appear late, so its absence only counts once the screen is still.
  await app.settled();
  expect(app.shown()).not.toContain('Document saving failed');

  await openSection(app, 'Sales Order', /^Saved/);
  await app.see('SO-SA-7-42');
  // One order from each hammered SAVE; a tap that saved again would add a third.
  expect(app.find(/^SO-SA/)).toHaveLength(2);
});

test('the payment page opens even if the invoice was saved while its payment was sent', async ({
  phone,
  office,
}) => {
  await office.set({ app_payment: { enable: '1', online_payment: '1' } });
  const app = await phone.open();
  await enterFirst(app);
  await openSection(app, 'Invoice', /^New/);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  await app.press('Payment');
  await app.write('Amount', '5.00');
  // The reply takes 2000 ms longer, which leaves time to save the invoice before it arrives.
  await office.misbehave({ match: 'transfer_payment', do: 'delay', ms: 2000 });
  await app.press('SAVE');
  await app.press('YES');
  await app.settled();
  await app.press('SAVE');
  await app.see('Document is saved');
  await app.see('#ORN-SA-7-18');
});
