import {
  AuthenticationType,
  authenticateAsync,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { report } from './report';

/** Whether fingerprint or face unlock is set up on this device. */
export const hasBiometrics = async (): Promise<boolean> => {
  try {
    return (await hasHardwareAsync()) && (await isEnrolledAsync());
  } catch (error) {
    report(error, 'biometrics');
    return false;
  }
};

/** The unlock method of the device. */
export type Sensor = 'face' | 'touch';

export const findSensor = async (): Promise<Sensor | undefined> => {
  if (!(await hasBiometrics())) return undefined;
  const types = await supportedAuthenticationTypesAsync();
  // If a device supports both, most people use the fingerprint.
  if (types.includes(AuthenticationType.FINGERPRINT)) return 'touch';
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'face' : undefined;
};

/** Asks the user to unlock with their fingerprint or face. Returns whether they did. */
export const confirmIdentity = async (prompt: string): Promise<boolean> => {
  try {
    return (await authenticateAsync({ promptMessage: prompt })).success;
  } catch (error) {
    report(error, 'biometrics');
    return false;
  }
};
