import { useEffect, useRef } from 'react';
import { notify } from '@/foundation/messages';
import { useOnFocus } from '@/navigation/useScreen';
import { useTexts } from '@/widgets/useTexts';

/** Warns the user when the connection is lost and searches only find local products. */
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
    if (isLost && asksOnline && isInView.current) notify(texts.offline_search, { tone: 'info' });
  }, [isConnected, asksOnline, texts]);
};
