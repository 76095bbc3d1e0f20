/*
 * Runs `keepInStep` against a test office and checks when it asks the office and when it reports a
 * refusal. Events on the `EventBus` stand for screen changes and lost connections, and a spy on
 * `fetch` counts the requests that follow. Both tests share one office, so a change made to a
 * login in the first is still there in the second.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { EventBus } from '@/foundation/state/EventBus';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice, workFor } from '@/server/testOffice';

const office = await openTestOffice();
/**
 * A static import is hoisted above the `await`, so these modules would load before the office is
 * open.
 */
const { keepInStep } = await import('./keepInStep');
const { DownloadManager } = await import('@/server/sync/DownloadManager');
const { renewPassword } = await import('@/storage/access/loginPasswords');
const { Heart } = await import('@/startup/Heart');
afterAll(office.close);

/**
 * In ms. By default `vi.waitFor` gives up after 1000.
 */
const PATIENCE = 10_000;

it('asks the back office once for many screen changes, and again after reconnecting', async () => {
  const requests = vi.spyOn(globalThis, 'fetch');
  // Matches the end of the address, so `action` has to be its last parameter.
  const countOf = (action: string) =>
    requests.mock.calls.filter(([address]) => String(address).endsWith(`action=${action}`)).length;
  const tell = (isConnected: boolean) => EventBus.emit('networkListener', { isConnected });
  const refused = vi.fn();
  deviceStore.set('onesignalId', 'phone-1');
  await workFor('serimaju', '2');
  await Heart.refresh();
  // Its events signal that the user returns to the app.
  vi.stubGlobal('document', new EventTarget());

  const stop = keepInStep(refused);
  for (let screen = 0; screen < 10; screen += 1) tell(true);
  await vi.waitFor(() => expect(countOf('onesignalPlayerId')).toBe(1), PATIENCE);
  for (let screen = 0; screen < 10; screen += 1) tell(true);
  // Needs no waiting: within a minute of the first round, the listener returns before it starts
  // another.
  expect(countOf('mobile_setting')).toBe(1);

  await office.change('serimaju', 'logins', 2, { device_locked: true });
  // Losing the connection resets the time of the last round. Without this, the next event would
  // fall within the same minute and the lock would go unnoticed.
  tell(false);
  tell(true);
  await vi.waitFor(() => expect(refused).toHaveBeenCalledOnce(), PATIENCE);
  expect([countOf('mobile_setting'), countOf('onesignalPlayerId')]).toEqual([2, 2]);

  stop();
  tell(false);
  tell(true);
  // Still 2, because `stop` has removed the listener that would have started a third round.
  expect(countOf('mobile_setting')).toBe(2);
});

it('ends the session of a user whose password has changed', async () => {
  const refused = vi.fn();
  await workFor('serimaju', '2');
  await renewPassword('serimaju', 2, 'demo');
  await DownloadManager.updateGeneralInfo();
  const stop = keepInStep(refused);
  // Undoes the lock from the first test, so that the refusal comes from the changed password and
  // not from the device.
  await office.change('serimaju', 'logins', 2, { device_locked: false, password: 'new' });
  await DownloadManager.updateGeneralInfo();
  EventBus.emit('networkListener', { isConnected: true });
  await vi.waitFor(() => expect(refused).toHaveBeenCalledOnce(), PATIENCE);
  stop();
});
