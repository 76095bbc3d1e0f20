import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Platform } from 'react-native';

/** How long it takes, in ms: `step` times its place for the first rows, `later` for the others. */
interface Pace {
  readonly rows: number;
  readonly step: number;
  readonly later: number;
}

const PACE: Pace = { rows: 20, step: 100, later: 100 };
const DISTANCE = 24;

interface FadeInProps {
  counter: number;
  pace?: Pace;
  children: ReactNode;
}

/** A row of a list comes in from the left when it is first drawn, those at the top one after the other. */
export const FadeIn = ({ counter, pace = PACE, children }: FadeInProps) => {
  const shown = useRef(new Animated.Value(0)).current;
  const duration = counter < pace.rows ? pace.step * counter : pace.later;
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
