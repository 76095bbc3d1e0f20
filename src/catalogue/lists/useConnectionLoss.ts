import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { notify } from '@/foundation/messages';
import { useTexts } from '@/widgets/useTexts';

/** Warns the user when the connection is lost and searches only find local products. */
export const useConnectionLoss = (isConnected: boolean, asksOnline: boolean): void => {
  const texts = useTexts();
  const navigation = useNavigation();
  const wasConnected = useRef(isConnected);
  useEffect(() => {
    const isLost = wasConnected.current && !isConnected;
    wasConnected.current = isConnected;
    if (isLost && asksOnline && navigation.isFocused()) notify(texts.offline_search, { tone: 'info' });
  }, [isConnected, asksOnline, navigation, texts]);
};
