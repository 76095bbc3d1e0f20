import { authenticateAsync, hasHardwareAsync, isEnrolledAsync } from 'expo-local-authentication';

/** Whether a finger or face is set up on this device. */
export const hasBiometrics = async (): Promise<boolean> => {
  try {
    return (await hasHardwareAsync()) && (await isEnrolledAsync());
  } catch (error) {
    console.warn('[VTv2] biometrics', error);
    return false;
  }
};

/** Whether the user proved to be the owner of the device. */
export const confirmIdentity = async (prompt: string): Promise<boolean> => {
  try {
    return (await authenticateAsync({ promptMessage: prompt })).success;
  } catch (error) {
    console.warn('[VTv2] biometrics', error);
    return false;
  }
};
