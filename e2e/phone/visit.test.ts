/*
 * Records a customer visit while the phone refuses its location, then allows it, saves the visit
 * and transfers it. The refusal is set after the first login and lifted only once the app has led
 * the user to the settings. At the end, the office's received requests show that the visit and its
 * photo arrived.
 */
import { enterFirst, logOut, openSection } from './steps';
import { expect, test } from './test';

const LOCATION = [
  'location',
  'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.ACCESS_FINE_LOCATION',
];

test('a visit is transferred with its photo once the phone may use the location', async ({
  phone,
  office,
}) => {
  const { device } = phone;
  // Android shows additional prompts on this path, which the test has to answer there only.
  const isAndroid = device.os === 'android';
  const app = await phone.open();
  await enterFirst(app);
  for (const name of LOCATION) device.refused.add(name);
  await openSection(app, 'Check In', /^New/);
  if (isAndroid) await app.press('Turn On');

  // Loading customers fails on purpose; the customer picked below must come from those already on
  // the phone.
  await office.misbehave({ match: 'mobile/customer/bysalesman', do: 'dropBefore' });
  await app.press('Select Customer');
  await app.see('Refresh customer: Internet connection is required');
  // Drops the faults of the failed request, so that the check at the end covers what follows.
  device.faults.length = 0;
  await app.press('GREEN LANE GROCER', 0);
  await app.press('Collect empty crates');
  if (isAndroid) await app.press('OKAY');
  await app.press('IN');
  await app.press('Okay');
  await app.see('Pending');

  await app.press('Photos');
  await app.press('Take a photo');
  await app.press('Take picture');
  await app.write('Remark', 'Top row');
  await app.press('SHELF');
  await app.press('SAVE');
  await app.press('New Check In, back');
  if (isAndroid) await app.press('OKAY');
  await app.press('Person to meet');
  await app.write('Person to meet', 'Mei');
  await app.press('Done');
  await app.press('Order taken');

  await app.press('OUT');
  await app.press('SAVE');
  await app.press('RETRY');
  await app.see('Please enable location permission from phone setting');
  await app.press('OKAY');
  await app.until(() => device.handedOver.some(({ to }) => to === 'settings'), "the phone's settings");
  // From here on the location is allowed, so the same RETRY that was refused before can now
  // succeed.
  device.refused.clear();
  await app.press('RETRY');

  await app.press('Close');
  await openSection(app, 'Check In', /^Saved/);
  await app.press('TRANSFER');
  await app.press('Okay');
  await app.see(/transferred successfully/);
  // Matching against a list also checks its length, so a visit sent twice would fail here.
  expect(await office.received('transfer_check_in')).toMatchObject([{ object: { person_meet: 'Mei' } }]);
  expect(await office.received('uploadSalespersonImage')).toHaveLength(1);
  await logOut(app);
  expect(device.faults).toEqual([]);
});
