import { useEffect, useState } from 'react';
import { tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { scannerTexts } from './scannerTexts';

/** Whether a barcode scanner reads the codes, which types them like a keyboard, or the phone's camera. */
export const useScannerDevice = () => {
  const [isUsed, setIsUsed] = useState(() => readPreference('hasScanner'));

  /** What the camera is for is said before it is asked for, and before it reads anything. */
  const [isExplained, setIsExplained] = useState(() => readPreference('isCameraExplained'));
  useEffect(() => {
    if (readPreference('isCameraExplained')) return;
    storePreference('isCameraExplained', true);
    tell(inCurrentLanguage(scannerTexts).allow).then(() => setIsExplained(true));
  }, []);

  const toggle = () => {
    storePreference('hasScanner', !isUsed);
    setIsUsed(!isUsed);
  };
  return { isUsed, isExplained, toggle };
};
