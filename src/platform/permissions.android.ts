import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { Explanation, PermissionKind } from './permissions';

const ANDROID_12 = 31;
const ANDROID_13 = 33;

const { PERMISSIONS, RESULTS } = PermissionsAndroid;
const version = Number(Platform.Version);

const needed: Record<Exclude<PermissionKind, 'location'>, readonly Permission[]> = {
  contacts: [PERMISSIONS.READ_CONTACTS],
  // Since Android 13, the picture chooser needs no permission and this one can't be granted.
  storage: version >= ANDROID_13 ? [] : [PERMISSIONS.READ_EXTERNAL_STORAGE],
  bluetooth: version >= ANDROID_12 ? [PERMISSIONS.BLUETOOTH_SCAN, PERMISSIONS.BLUETOOTH_CONNECT] : [],
};

const requestLocation = async (): Promise<boolean> => {
  // Android 12 ignores a request for the precise location alone.
  const answers = await PermissionsAndroid.requestMultiple([
    PERMISSIONS.ACCESS_COARSE_LOCATION,
    PERMISSIONS.ACCESS_FINE_LOCATION,
  ]);
  return answers[PERMISSIONS.ACCESS_FINE_LOCATION] === RESULTS.GRANTED;
};

export const hasLocationPermission = async (): Promise<boolean> =>
  PermissionsAndroid.check(PERMISSIONS.ACCESS_FINE_LOCATION);

/** Rejects if the system can't show its dialog. */
export const requestPermission = async (kind: PermissionKind, explanation: Explanation): Promise<boolean> => {
  if (kind === 'location') return requestLocation();
  // Scanning for printers reveals the location. Without this permission, paired printers still work.
  if (kind === 'bluetooth') await requestLocation();
  for (const permission of needed[kind]) {
    if ((await PermissionsAndroid.request(permission, explanation)) !== RESULTS.GRANTED) return false;
  }
  return true;
};
