import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';

interface PulseProps {
  children: ReactNode;
  /** The largest scale. */
  size?: number;
  /** Duration of one pulse in ms. */
  beat?: number;
}

/** Repeatedly enlarges and shrinks its content to draw attention. */
export const Pulse = ({ children, size = 1.15, beat = 1000 }: PulseProps) => (
  <Animated.View
    style={{
      animationName: {
        '0%': { transform: [{ scale: 1 }] },
        '50%': { transform: [{ scale: size }] },
        '100%': { transform: [{ scale: 1 }] },
      },
      animationDuration: beat,
      animationIterationCount: 'infinite',
      animationTimingFunction: 'ease-in-out',
    }}
  >
    {children}
  </Animated.View>
);
