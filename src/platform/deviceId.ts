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

/** Empties the device store. The device stays the one that the back office knows. */
export const clearDeviceStore = (): void => {
  const id = deviceId();
  deviceStore.clear();
  keep(id);
};
