import { config } from '@/config';
import { NEW_SCHED } from '@/foundation/constants/events';
import { KEY_NO_STOCK_ICON } from '@/foundation/constants/keys';
import { YES } from '@/foundation/constants/values';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { deviceId, SHARED_PUSH_ID } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import { connectPush, type PushMessage } from '@/platform/push';
import { unlessFull } from '@/platform/unlessFull';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** How long a login waits for the push service, in ms. */
const PATIENCE = 5000;

/** A job was scheduled or changed, so the visit screens reload theirs. */
const onOpened = ({ additionalData: { schedule } }: PushMessage): void => {
  if (schedule) EventBus.emit(NEW_SCHED, { refresh: schedule });
};

const onReceived = (message: PushMessage): void => {
  onOpened(message);
  if (!message.title.replace(/\s/g, '').toUpperCase().includes('STOCK')) return;
  unlessFull(() => deviceStore.set(KEY_NO_STOCK_ICON, YES));
  runtime.NoStockIcon = YES;
};

let isConnected = false;

let tellId: (id: string) => void;
const firstId = new Promise<string>((resolve) => {
  tellId = resolve;
});

const onIdentified = (id: string, isNew: boolean): void => {
  unlessFull(() => {
    // Only another phone's backup can contain an id that was never stored here.
    if (!isNew && !readPreference('pushId')) deviceStore.set(SHARED_PUSH_ID, id);
    storePreference('pushId', id);
  });
  tellId(id);
};

/** Push messages from the back office. */
export const PushManager = {
  onReceived,
  onOpened,

  /** Asks for permission, and starts listening. */
  start: (): void => {
    isConnected ||= connectPush(config.pushAppId, {
      received: onReceived,
      opened: onOpened,
      identified: onIdentified,
    });
  },

  /**
   * The id by which the back office identifies this device: the push service's, or a local one until that
   * exists.
   */
  playerId: async (): Promise<string> => {
    const known = readPreference('pushId');
    if (known || !isConnected) return known || deviceId();
    const late = new Promise<string>((resolve) => setTimeout(resolve, PATIENCE, ''));
    return (await Promise.race([firstId, late])) || deviceId();
  },
};
