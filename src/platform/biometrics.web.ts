/*
 * Stands in for fingerprint and face unlock in the browser: none is ever reported, and asking for
 * confirmation shows a notice and fails.
 */
import { tellNotInBrowser } from './notInBrowser';

export const hasBiometrics = async (): Promise<boolean> => false;

export const findSensor = async (): Promise<'face' | 'touch' | undefined> => undefined;

export const confirmIdentity = async (_prompt: string): Promise<boolean> => {
  await tellNotInBrowser({
    en: 'Fingerprint and face unlock work in the phone app only.',
    zh: '指纹和面容解锁只能在手机应用中使用。',
  });
  return false;
};
