import { beforeEach, expect, it } from 'vitest';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { PushManager } from './PushManager';

const message = (title: string, additionalData = {}) => ({ title, body: '', additionalData });

let refreshed: unknown[] = [];
EventBus.addEventListener('@notification:refreshSched', (payload) => refreshed.push(payload));
beforeEach(() => {
  refreshed = [];
  runtime.NoStockIcon = '0';
  deviceStore.clear();
});

it('reloads the jobs when a message about one is received or opened', () => {
  PushManager.onReceived(message('', { schedule: '123' }));
  PushManager.onOpened(message('Stock is low', { schedule: '124' }));
  PushManager.onReceived(message('Hello', { schedule: '' }));
  expect(refreshed).toEqual([{ refresh: '123' }, { refresh: '124' }]);
  expect(runtime.NoStockIcon).toBe('0');
});

it('stores the alert of a message about stock', () => {
  PushManager.onReceived(message('No  S t o c k left'));
  expect([runtime.NoStockIcon, deviceStore.get('nostockalert')]).toEqual(['1', '1']);
});
