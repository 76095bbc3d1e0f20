import { useEffect, useState } from 'react';
import { KEY_CAMERA_WARNING, KEY_SCANNER_DEVICE } from '@/foundation/constants/keys';
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { showAlert } from '@/foundation/helper/alerts';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { deviceStore } from '@/platform/deviceStore';
import { scannerTexts } from './scannerTexts';

/** Whether a barcode scanner reads the codes, which types them like a keyboard, or the phone's camera. */
export const useScannerDevice = () => {
  const [isUsed, setIsUsed] = useState(() => {
    const stored = deviceStore.get(KEY_SCANNER_DEVICE);
    return Boolean(stored) && stored !== NOT_EXIST;
  });

  /** What the camera is for is said before it is asked for, and before it reads anything. */
  const [isExplained, setIsExplained] = useState(() => Boolean(deviceStore.get(KEY_CAMERA_WARNING)));
  useEffect(() => {
    if (deviceStore.get(KEY_CAMERA_WARNING)) return;
    deviceStore.set(KEY_CAMERA_WARNING, YES);
    showAlert(inCurrentLanguage(scannerTexts).allow).then(() => setIsExplained(true));
  }, []);

  const toggle = () => {
    deviceStore.set(KEY_SCANNER_DEVICE, isUsed ? NOT_EXIST : YES);
    setIsUsed(!isUsed);
  };
  return { isUsed, isExplained, toggle };
};
