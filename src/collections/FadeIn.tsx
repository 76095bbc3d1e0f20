import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Platform } from 'react-native';

const FIRST_ROWS = 20;
const STEP = 100;
const DISTANCE = 24;

/** A row of a list comes in from the left when it is first drawn, those at the top one after the other. */
export const FadeIn = ({ counter, children }: { counter: number; children: ReactNode }) => {
  const shown = useRef(new Animated.Value(0)).current;
  const duration = counter < FIRST_ROWS ? STEP * counter : STEP;
  useEffect(() => {
    const motion = Animated.timing(shown, {
      toValue: 1,
      duration,
      // Lists wait for interactions to end.
      isInteraction: false,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start();
    return () => motion.stop();
  }, [shown, duration]);
  const translateX = shown.interpolate({ inputRange: [0, 1], outputRange: [-DISTANCE, 0] });
  return <Animated.View style={{ opacity: shown, transform: [{ translateX }] }}>{children}</Animated.View>;
};
