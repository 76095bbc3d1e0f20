/*
 * Asks for Bluetooth and location access and turns the outcome into `YES`, `NO` or `NOT_EXIST`.
 * Location takes two steps, a question of the app's own and then the system's request. The
 * system's answer is stored on the device, and once it is there, later calls point to the phone's
 * settings instead of asking.
 */
import { KEY_DETECT_PERMISSION_LOCATION } from '@/foundation/constants/keys';
import { NO, NOT_EXIST, YES, type YesNo } from '@/foundation/constants/values';
import { ask, tell } from '@/foundation/messages';
import { hasLocationPermission, requestPermission } from '@/platform/permissions';
import { getAsyncValue, setAsyncKey } from './deviceValues';
import { Log } from './logging';
import { permissionText } from './permissionTexts';

export const BTPermission = async (): Promise<YesNo> => {
  try {
    const granted = await requestPermission('bluetooth', {
      title: 'BL',
      message: permissionText('bluetooth'),
      buttonNeutral: permissionText('later'),
      buttonNegative: permissionText('cancel'),
      buttonPositive: 'OK',
    });
    return granted ? YES : NO;
  } catch (error) {
    Log(error, 'bluetooth');
    return NO;
  }
};

const askForLocation = async (): Promise<YesNo> => {
  const answers = { yes: permissionText('turn_on'), no: permissionText('no_thanks') };
  // Declining here stores nothing, so a later call puts the question again.
  if (!(await ask(permissionText('location_use'), answers))) return NO;
  const granted = await requestPermission('location', {
    title: permissionText('location'),
    message: permissionText('location_reason'),
    buttonPositive: 'OK',
  });
  const answer = granted ? YES : NO;
  // Refusals are stored as well as grants, since `requestLocationPermission` asks only while no
  // answer exists.
  setAsyncKey(KEY_DETECT_PERMISSION_LOCATION, answer);
  return answer;
};

/**
 * Returns `NOT_EXIST` if the user wasn't asked: either the permission can now only be changed in the phone's
 * settings, or the request failed.
 */
export const requestLocationPermission = async (): Promise<YesNo | typeof NOT_EXIST> => {
  try {
    // Comes before the stored answer, so that access granted later in the settings counts despite
    // an earlier refusal.
    if (await hasLocationPermission()) return YES;
    // The inner `await` keeps a failed request inside this `try`; without it, the caller would get
    // the error.
    if ((await getAsyncValue(KEY_DETECT_PERMISSION_LOCATION)) === NOT_EXIST) return await askForLocation();
    await tell(permissionText('location_setting'));
  } catch (error) {
    Log(error, 'location');
  }
  return NOT_EXIST;
};
