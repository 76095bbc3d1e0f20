import { deviceStore } from './deviceStore';
import { randomHex } from './randomHex';

const KEY = '@deviceId';
/** Key used by browsers in earlier versions. */
const FORMER_KEY = '@browserId';

const keep = (id: string): string => {
  deviceStore.set(KEY, id);
  return id;
};

/** The device's random id, created on first use. */
export const deviceId = (): string =>
  deviceStore.get(KEY) ?? keep(deviceStore.get(FORMER_KEY) ?? randomHex());

export const renewDeviceId = (): void => {
  keep(randomHex());
};

/** Prefix of the keys that store issued document numbers. */
export const ISSUED = '@issued:';

/** Prefix of the keys that store changes of databases. */
export const UNSAVED = '@unsavedPages:';

/** Key for a checksum of the last login link. */
export const USED_LINK = '@usedLink';

/** Key for the push service's id of this device. */
const PUSH_ID = 'onesignalId';

/** Key for a push id that another phone has too, because this one was restored from its backup. */
export const SHARED_PUSH_ID = '@sharedPushId';

const LASTING = [KEY, ISSUED, USED_LINK, UNSAVED, PUSH_ID, SHARED_PUSH_ID];

/**
 * Clears the device store, but keeps what prevents another registration, reused document numbers and reused
 * login links, and the latest state of databases that the browser has no space for.
 */
export const clearDeviceStore = (): void => {
  deviceId();
  for (const key of deviceStore.keys()) {
    if (!LASTING.some((lasting) => key.startsWith(lasting))) deviceStore.remove(key);
  }
};
