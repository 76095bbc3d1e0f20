/*
 * Tells whether the viewer can show a PDF, and reports a fault for an encrypted one on Android.
 */
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Os } from '../device';

/** Simulates `react-native-pdf-renderer`. Android's viewer takes the path literally, without decoding it. */
export const canShowPdf = (os: Os, source: string, fault: (text: string) => void): boolean => {
  const path = os === 'android' ? source.replace('file://', '') : fileURLToPath(source);
  if (!existsSync(path)) return false;
  if (os === 'android' && readFileSync(path, 'latin1').includes('/Encrypt')) {
    fault('The app ends: the PDF needs a password');
  }
  return true;
};
