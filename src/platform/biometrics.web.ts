import { tellNotInBrowser } from './notInBrowser';

/** Whether a finger or face is set up on this device. */
export const hasBiometrics = async (): Promise<boolean> => false;

export const findSensor = async (): Promise<'face' | 'touch' | undefined> => undefined;

/** Whether the user proved to be the owner of the device. */
export const confirmIdentity = async (_prompt: string): Promise<boolean> => {
  await tellNotInBrowser({
    en: 'Fingerprint and face unlock work in the phone app only.',
    zh: '指纹和面容解锁只能在手机应用中使用。',
  });
  return false;
};
