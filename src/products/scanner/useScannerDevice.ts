import { useEffect, useState } from 'react';
import { tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { unlessFull } from '@/platform/unlessFull';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { scannerTexts } from './scannerTexts';

/** Whether codes come from a hardware scanner, which acts as a keyboard, or from the camera. */
export const useScannerDevice = () => {
  const [isUsed, setIsUsed] = useState(() => readPreference('hasScanner'));

  /** The user must read why the camera is needed before permission is requested. */
  const [isExplained, setIsExplained] = useState(() => readPreference('isCameraExplained'));
  useEffect(() => {
    if (readPreference('isCameraExplained')) return;
    unlessFull(() => storePreference('isCameraExplained', true));
    tell(inCurrentLanguage(scannerTexts).allow).then(() => setIsExplained(true));
  }, []);

  const toggle = () => {
    storePreference('hasScanner', !isUsed);
    setIsUsed(!isUsed);
  };
  return { isUsed, isExplained, toggle };
};
