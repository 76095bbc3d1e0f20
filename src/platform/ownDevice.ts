import * as SecureStore from 'expo-secure-store';
import { deviceId, renewDeviceId } from './deviceId';
import { deviceStore } from './deviceStore';
import { report } from './report';

/** Under the same name in the store, which a backup carries to another phone, and in the keychain, which stays. */
const MARK = 'ownDevice';

/**
 * A phone that was set up from another one's backup becomes a device of its own: as the same one, both would issue
 * the same document numbers. `forget` removes what else the office knew the other one by.
 */
export const claimDevice = async (forget: () => void): Promise<void> => {
  try {
    const noted = deviceStore.get(MARK);
    if (noted && (await SecureStore.getItemAsync(MARK)) === noted) return;
    // Data without a note are those of an earlier version.
    if (noted) {
      forget();
      renewDeviceId();
    }
    await SecureStore.setItemAsync(MARK, deviceId(), {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    });
    deviceStore.set(MARK, deviceId());
  } catch (error) {
    report(error, 'finding out whose data these are');
  }
};
