import { authenticateAsync, hasHardwareAsync, isEnrolledAsync } from 'expo-local-authentication';
import { report } from '@/foundation/report';

/** Whether a finger or face is set up on this device. */
export const hasBiometrics = async (): Promise<boolean> => {
  try {
    return (await hasHardwareAsync()) && (await isEnrolledAsync());
  } catch (error) {
    report(error, 'biometrics');
    return false;
  }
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
