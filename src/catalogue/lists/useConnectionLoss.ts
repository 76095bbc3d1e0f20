import { useEffect, useRef } from 'react';
import { MessageBox } from '@/foundation/state/MessageBox';
import { useOnFocus } from '@/shell/navigation/useScreen';
import { useTexts } from '@/widgets/useTexts';

/** Tells whoever searches at the back office that it is this device from now on. */
export const useConnectionLoss = (isConnected: boolean, asksOnline: boolean): void => {
  const texts = useTexts();
  const isInView = useRef(false);
  const wasConnected = useRef(isConnected);
  useOnFocus(() => {
    isInView.current = true;
    return () => {
      isInView.current = false;
    };
  });
  useEffect(() => {
    const isLost = wasConnected.current && !isConnected;
    wasConnected.current = isConnected;
    if (isLost && asksOnline && isInView.current) MessageBox.show(texts.offline_search, 'warning');
  }, [isConnected, asksOnline, texts]);
};
