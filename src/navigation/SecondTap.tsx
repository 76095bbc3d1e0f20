import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { watchClosing, watchDrawer } from './go';

/** The maximum delay of the second tap of a double tap, in ms. */
const MOMENT = 300;

/**
 * Covers the app briefly after a screen has closed or the menu has opened, so that the second tap of a double
 * tap doesn't reach the screen below or close the menu again.
 */
export const SecondTap = () => {
  const [isAwaited, setIsAwaited] = useState(false);
  useEffect(() => watchClosing(() => setIsAwaited(true)), []);
  useEffect(() => watchDrawer((opens) => opens && setIsAwaited(true)), []);
  useEffect(() => {
    if (!isAwaited) return;
    const timer = setTimeout(() => setIsAwaited(false), MOMENT);
    return () => clearTimeout(timer);
  }, [isAwaited]);
  return isAwaited && <View style={StyleSheet.absoluteFill} />;
};
