/*
 * Checks what `isReachable` returns and emits while the test office is open and after it has
 * closed. The listener collects each reported choice in `told`, so the steps build on each other.
 */
import { expect, it } from 'vitest';
import { EventBus } from '@/foundation/state/EventBus';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { openTestOffice } from './testOffice';

const office = await openTestOffice();
const { isReachable } = await import('./reachability');

const press = (label: string): void => {
  const dialog = currentDialog();
  if (dialog) answerDialog(dialog.id, dialog.buttons.map(({ text }) => text).indexOf(label));
};

it("reports a lost connection once, and the user's choice if they are asked", async () => {
  const told: unknown[] = [];
  EventBus.addEventListener('nointernet', (retry) => told.push(retry));
  expect(await isReachable()).toBe(true);

  await office.close();
  expect(await isReachable()).toBeUndefined();
  expect(told).toEqual([false]);
  press('OKAY');

  await isReachable(true);
  expect(told).toEqual([false]);
  press('RETRY');
  // The choice is emitted in a `then` callback, which runs only after this wait.
  await Promise.resolve();
  expect(told).toEqual([false, true]);
  expect(currentDialog()).toBeUndefined();
});
