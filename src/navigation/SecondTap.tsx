import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { watchClosing } from './go';

/** How long after the first one it comes. */
const MOMENT = 300;

/**
 * Lies over the app for a moment after a screen has closed: people tap twice, and the second tap isn't meant for
 * what was beneath.
 */
export const SecondTap = () => {
  const [isAwaited, setIsAwaited] = useState(false);
  useEffect(() => watchClosing(() => setIsAwaited(true)), []);
  useEffect(() => {
    if (!isAwaited) return;
    const timer = setTimeout(() => setIsAwaited(false), MOMENT);
    return () => clearTimeout(timer);
  }, [isAwaited]);
  return isAwaited && <View style={StyleSheet.absoluteFill} />;
};
