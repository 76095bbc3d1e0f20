import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Platform } from 'react-native';

const BEAT = 500;

/** Swells and shrinks its content, to catch the eye. */
export const Pulse = ({ children }: { children: ReactNode }) => {
  const scale = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    const grow = (toValue: number) =>
      Animated.timing(scale, {
        toValue,
        duration: BEAT,
        // Lists wait for interactions to end.
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      });
    const motion = Animated.loop(Animated.sequence([grow(1.15), grow(1)]));
    motion.start();
    return () => motion.stop();
  }, [scale]);
  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
};
