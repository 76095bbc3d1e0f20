import {
  AuthenticationType,
  authenticateAsync,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { report } from './report';

/** Whether a finger or face is set up on this device. */
export const hasBiometrics = async (): Promise<boolean> => {
  try {
    return (await hasHardwareAsync()) && (await isEnrolledAsync());
  } catch (error) {
    report(error, 'biometrics');
    return false;
  }
};

/** How the device knows its owner; nothing when it doesn't. */
export type Sensor = 'face' | 'touch';

export const findSensor = async (): Promise<Sensor | undefined> => {
  if (!(await hasBiometrics())) return undefined;
  const types = await supportedAuthenticationTypesAsync();
  // Where there are both, people mostly use the finger.
  if (types.includes(AuthenticationType.FINGERPRINT)) return 'touch';
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'face' : undefined;
};

/** Whether the user proved to be the owner of the device. */
export const confirmIdentity = async (prompt: string): Promise<boolean> => {
  try {
    return (await authenticateAsync({ promptMessage: prompt })).success;
  } catch (error) {
    report(error, 'biometrics');
    return false;
  }
};
