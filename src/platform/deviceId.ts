import { deviceStore } from './deviceStore';
import { randomHex } from './randomHex';

const KEY = '@deviceId';
/** Where browsers kept it in earlier versions. */
const FORMER_KEY = '@browserId';

const keep = (id: string): string => {
  deviceStore.set(KEY, id);
  return id;
};

/** The device's own id: made once, and too long for two devices to share one. */
export const deviceId = (): string =>
  deviceStore.get(KEY) ?? keep(deviceStore.get(FORMER_KEY) ?? randomHex());

export const renewDeviceId = (): void => {
  keep(randomHex());
};

/** What the device store keeps of document numbers begins so. */
export const ISSUED = '@issued:';

/** What remains of the login link that was opened last. */
export const USED_LINK = '@usedLink';

const LASTING = [KEY, ISSUED, USED_LINK];

/**
 * Empties the device store. The device stays the one that the back office knows, issues no number twice, and takes
 * no link again.
 */
export const clearDeviceStore = (): void => {
  deviceId();
  for (const key of deviceStore.keys()) {
    if (!LASTING.some((lasting) => key.startsWith(lasting))) deviceStore.remove(key);
  }
};
