/*
 * Checks how push messages reach the rest of the app and under which id the device registers. The
 * push service is replaced by a mock that keeps the listeners, so a test can play the service and
 * announce an id itself. The last test depends on its order: `start` connects the manager for
 * good, and each registration builds on the id stored before.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { deviceId } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import type { PushListeners } from '@/platform/push';
import { openTestOffice, workFor } from '@/server/testOffice';

/**
 * `vi.mock` is moved above the imports, and `vi.hoisted` makes this object exist by then.
 */
const push = vi.hoisted((): { listeners?: PushListeners } => ({}));
vi.mock('@/platform/push', () => ({
  connectPush: (_applicationId: string, listeners: PushListeners) => {
    push.listeners = listeners;
    // Counts as connected, so `playerId` would now wait for an id if none were stored.
    return true;
  },
}));

const office = await openTestOffice();
const { registerDeviceForPush } = await import('@/server/action/registration');
const { companyDB } = await import('@/storage/files/companyDB');
const { PushManager } = await import('./PushManager');
afterAll(office.close);

const message = (title: string, additionalData = {}) => ({ title, body: '', additionalData });

let refreshed: unknown[] = [];
// Reads the variable at each event, so it fills the new array that `beforeEach` assigns.
EventBus.addEventListener('@notification:refreshSched', (payload) => refreshed.push(payload));
beforeEach(() => {
  refreshed = [];
  runtime.NoStockIcon = '0';
  deviceStore.clear();
});

it('reloads the jobs when a message about one is received or opened', () => {
  PushManager.onReceived(message('', { schedule: '123' }));
  // `onOpened` doesn't look at the title, so this one sets no stock alert.
  PushManager.onOpened(message('Stock is low', { schedule: '124' }));
  PushManager.onReceived(message('Hello', { schedule: '' }));
  expect(refreshed).toEqual([{ refresh: '123' }, { refresh: '124' }]);
  expect(runtime.NoStockIcon).toBe('0');
});

it('stores the alert of a message about stock', () => {
  // Blanks are removed and capitals used before the search, so this title is read as NOSTOCKLEFT,
  // which contains STOCK.
  PushManager.onReceived(message('No  S t o c k left'));
  expect([runtime.NoStockIcon, deviceStore.get('nostockalert')]).toEqual(['1', '1']);
});

it('registers by the push id, but takes no document numbers from a phone that shares it', async () => {
  await workFor('serimaju', '2');
  const register = async () => {
    await registerDeviceForPush(await PushManager.playerId(), '1');
    const { device_token, server_device_id } = companyDB().get('doc_id', 2) ?? {};
    return [device_token, server_device_id];
  };
  // Before `start` there is no connection, so the local id is used without waiting.
  expect(await register()).toEqual([deviceId(), '7']);
  PushManager.start();
  push.listeners?.identified('own', true);
  expect(await register()).toEqual(['own', '8']);

  // With no id stored, one that the service doesn't call new counts as shared with another phone.
  deviceStore.remove('onesignalId');
  push.listeners?.identified('shared', false);
  expect(await register()).toEqual(['shared', '']);
  // The id is stored by now, so this call doesn't mark it again. The mark from the first call must
  // persist.
  push.listeners?.identified('shared', false);
  expect(await register()).toEqual(['shared', '']);
});
