import { enterFirst, logIn } from './steps';
import { expect, test } from './test';

test('a phone that the office locks is logged out when the user returns to the app', async ({
  phone,
  office,
}) => {
  const app = await phone.open();
  await enterFirst(app);
  await office.change('logins', 2, { device_locked: true });
  for (const app_state of ['background', 'active']) app.emit('appStateDidChange', { app_state });
  const refusal = 'You do not have the authorization to login from this device';
  await app.see(refusal);
  await app.press('OKAY');
  await logIn(app, 'sales');
  await app.see(refusal);
  expect(phone.device.faults).toEqual([]);
});
