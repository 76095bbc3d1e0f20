/*
 * Changes what the office or the fingerprint sensor answers after a first login, and checks who
 * gets in and what they are told. Both tests wait for the visible message before they go on.
 */
import { enterFirst, logIn } from './steps';
import { expect, test } from './test';

test('a phone that the office locks is logged out when the user returns to the app', async ({
  phone,
  office,
}) => {
  const app = await phone.open();
  await enterFirst(app);
  await office.change('logins', 2, { device_locked: true });
  // Leaving and returning are two events in this order; the second is the return on which the lock
  // must be noticed.
  for (const app_state of ['background', 'active']) app.emit('appStateDidChange', { app_state });
  const refusal = 'You do not have the authorization to login from this device';
  await app.see(refusal);
  await app.press('OKAY');
  await logIn(app, 'sales');
  await app.see(refusal);
  expect(phone.device.faults).toEqual([]);
});

test('a phone locked by fingerprint opens for its owner, and nobody else is told to work offline', async ({
  phone,
  office,
}) => {
  const { device } = phone;
  // Has to be set before the app opens, as `undefined` would mean a phone without a sensor.
  device.isOwnFinger = true;
  const first = await phone.open();
  await enterFirst(first);
  await first.press('Menu');
  await first.within('navigation').press('Settings');
  await first.press('Secure Authentication');
  await first.press('ALLOW');
  await first.see('Secure authentication enabled');

  device.isOwnFinger = false;
  const app = await phone.open();
  await app.see('Use face or touch ID');
  // Every request gets a web page instead of data, like in a hotel's network: there is a
  // connection, but not to the office.
  await office.misbehave({ match: '*', do: 'answer', times: 999, reply: '<h1>Welcome to our hotel</h1>' });
  await logIn(app, 'sales2');
  await app.see(/were never used on this device/);
  await app.settled();
  expect(app.shown()).not.toContain('You are working offline');
  await app.press('OKAY');
  device.isOwnFinger = true;
  await app.press('Use face or touch ID');
  await app.see('Menu');
});
