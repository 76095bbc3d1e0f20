/*
 * Turns a wish to share the location into a stored preference that reflects what the device
 * permits. Android is asked for permission directly, while other systems are tested by requesting
 * a position. The preference is stored before the event is emitted, so a listener that reads it
 * finds the new value.
 */
import { EVENT_LOCATION_CONSENT } from '@/foundation/constants/events';
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { requestLocationPermission } from '@/foundation/helper/permissions';
import { tell } from '@/foundation/messages';
import { EventBus } from '@/foundation/state/EventBus';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { device } from '@/platform/device';
import { openPhoneSettings } from '@/platform/links';
import { currentPosition } from '@/platform/location';
import { storePreference } from '@/storage/access/userPreferences';

const own = ownTexts({
  en: { no_position: 'Your position can’t be found. Allow location access in the settings of this device.' },
  zh: { no_position: '无法获取您的位置。请在设备设置中允许访问位置信息。' },
});

const RECENT = 1000;

/** Systems other than Android ask for permission when the position is first requested. */
const findPosition = async (): Promise<boolean> => {
  if (await currentPosition({ maximumAge: RECENT })) return true;
  await tell(own('no_position'), 'danger');
  await openPhoneSettings();
  return false;
};

const findOnAndroid = async (): Promise<boolean> => {
  const permission = await requestLocationPermission();
  // Any other refusal returns false without opening the phone's settings.
  if (permission === NOT_EXIST) await openPhoneSettings();
  return permission === YES;
};

/** Turns location sharing on or off. It stays off if the position isn't available. */
export const shareLocation = async (isWanted: boolean): Promise<void> => {
  // When sharing is turned off, `&&` stops here, so no permission or position is requested. False
  // is then stored and announced like any other result.
  const isPossible = isWanted && (await (device.os === 'android' ? findOnAndroid() : findPosition()));
  storePreference('sharesLocation', isPossible);
  EventBus.emit(EVENT_LOCATION_CONSENT);
};
