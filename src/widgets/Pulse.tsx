import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';

interface PulseProps {
  children: ReactNode;
  /** How large it gets. */
  size?: number;
  /** How long a beat takes, in ms. */
  beat?: number;
}

/** Swells and shrinks its content, to catch the eye. */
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
