/*
 * Opens two places where a manager types, the remark of a new request and a new service of a
 * pending job, and waits in each until the named control is lifted. `isLifted` looks for bottom
 * padding of at least half the keyboard's height around the control, inside its window.
 */
import type { App } from './app';
import { isModal, KEYBOARD } from './screen';
import { enterFirst } from './steps';
import { expect, test } from './test';

/** Whether something with this name in the open window is lifted above the keyboard. */
const isLifted = (app: App, name: string): boolean =>
  app
    .all()
    .filter(([view]) => app.find(name).includes(view))
    .map(([, around]) => around.slice(0, around.findIndex(isModal)))
    .some((around) => around.some(({ props }) => props.paddingBottom >= KEYBOARD.height / 2));

test('bars with a field or a button for it are above the keyboard', async ({ phone }) => {
  const app = await phone.open();
  await enterFirst(app, 'manager');
  await app.press('Close');
  await app.press('Menu');
  await app.within('navigation').press('Service Request');
  await app.press('CREATE NEW');
  await app.press('REMARK');
  await app.until(() => isLifted(app, 'Done'), 'a button above the keyboard');
  await app.press('Done');

  await app.press('SCHEDULES');
  await app.press(/^Pending jobs/);
  await app.press('Indah Cafe & Bistro');
  await app.press('SERVICE');
  await app.press('Add a new SERVICE');
  // The name must be lifted before the text is written, because writing uses the same name to find
  // the field.
  await app.until(() => isLifted(app, 'Add a new SERVICE'), 'a field above the keyboard');
  await app.write('Add a new SERVICE', 'COOLING');
  await app.press('Done');
  await app.see('COOLING');
  expect(phone.device.faults).toEqual([]);
});
