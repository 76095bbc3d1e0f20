import * as SecureStore from 'expo-secure-store';
import { deviceId, renewDeviceId } from './deviceId';
import { deviceStore } from './deviceStore';
import { report } from './report';

/**
 * The same id is stored in the device store, which backups include, and in the keychain, which stays on the
 * phone.
 */
const MARK = 'ownDevice';

/**
 * Registers a phone that was restored from another one's backup as a new device. Otherwise both would issue
 * the same document numbers. `forget` must remove everything else that identifies the other phone.
 */
export const claimDevice = async (forget: () => void): Promise<void> => {
  try {
    const noted = deviceStore.get(MARK);
    if (noted && (await SecureStore.getItemAsync(MARK)) === noted) return;
    // Without a mark, the data comes from an earlier version of this phone's app.
    if (noted) {
      forget();
      renewDeviceId();
    }
    await SecureStore.setItemAsync(MARK, deviceId(), {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    });
    deviceStore.set(MARK, deviceId());
  } catch (error) {
    report(error, 'detecting a restored backup');
  }
};
