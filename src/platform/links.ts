import { Linking, Platform } from 'react-native';
import { USED_LINK } from './deviceId';
import { deviceStore } from './deviceStore';
import type { Position } from './location';
import { report } from './report';

/** Opens addresses in other apps. Returns whether one accepted it. */

export const openLink = async (address: string): Promise<boolean> => {
  try {
    await Linking.openURL(address);
    return true;
  } catch (error) {
    report(error, 'opening a link');
    return false;
  }
};

/** Whether an app on this phone can open the address. */
export const canOpenLink = async (address: string): Promise<boolean> => {
  try {
    return await Linking.canOpenURL(address);
  } catch {
    return false;
  }
};

/** Opens the app's page in the phone's settings, where the user can change its permissions. */
export const openPhoneSettings = (): Promise<void> => Linking.openSettings();

export const callNumber = (number: string): Promise<boolean> =>
  openLink(`tel:${encodeURIComponent(number.trim())}`);

/** Shows a place by its address, or by its position and name. */
export const openMap = (name: string, position?: Position): Promise<boolean> => {
  const text = encodeURIComponent(name);
  if (!position) return openLink(`${Platform.OS === 'ios' ? 'maps' : 'geo'}:0,0?q=${text}`);
  const point = `${position.latitude},${position.longitude}`;
  return openLink(Platform.OS === 'ios' ? `maps:0,0?q=${text}@${point}` : `geo:0,0?q=${point}(${text})`);
};

/** A checksum that recognises the link without revealing the password in it. */
const markOf = (address: string): string =>
  String([...address].reduce((sum, letter) => (31 * sum + letter.charCodeAt(0)) % 65_521, 7));

/**
 * Reports links with the app's own scheme. The system returns the link that started the app again at later
 * starts, so a used link is ignored. Returns a function that stops watching.
 */
export const watchAppLinks = (report: (address: string) => void): (() => void) => {
  const take = (address: string): void => {
    deviceStore.set(USED_LINK, markOf(address));
    report(address);
  };
  const subscription = Linking.addEventListener('url', ({ url }) => take(url));
  Linking.getInitialURL().then((address) => {
    if (address && deviceStore.get(USED_LINK) !== markOf(address)) take(address);
  });
  return () => subscription.remove();
};
