import { useEffect, useRef, useState } from 'react';
import { follow, Move, MovingValue } from './MovingValue';
import { MovingStyle, MovingView } from './MovingView';

/**
 * Replaces `react-native-reanimated` in browsers, which can animate by themselves; the package would make up
 * a quarter of the code to load. Metro resolves the import to this file.
 */

export default { View: MovingView };

export const useSharedValue = <Value>(initial: Value): MovingValue<Value> =>
  useState(() => new MovingValue(initial))[0];

export const useAnimatedStyle = (read: MovingStyle['read']): MovingStyle => {
  const [style] = useState(() => new MovingStyle(read));
  style.read = read;
  return style;
};

export const useAnimatedReaction = <Value>(
  read: () => Value,
  react: (now: Value, before: Value | null) => void,
): void => {
  const before = useRef<Value | null>(null);
  useEffect(() =>
    follow(() => {
      const now = read();
      const last = before.current;
      before.current = now;
      react(now, last);
    }),
  );
};

export const withTiming = (to: number, { duration = 300 } = {}): Move => new Move(to, duration);
export const withSpring = (to: number): Move => new Move(to, 350);

/** Linear interpolation between two points, and beyond them. */
export const interpolate = (
  value: number,
  [from, to]: readonly [number, number],
  [first, last]: readonly [number, number],
): number => first + ((value - from) / (to - from)) * (last - first);

const entrance = (from: object) => ({ ...from, springify: () => from });

export const FadeIn = entrance({ opacity: 0 });
export const FadeInDown = entrance({ opacity: 0, transform: [{ translateY: 25 }] });
export const SlideInUp = entrance({ transform: [{ translateY: '-100vh' }] });
export const SlideInDown = entrance({ transform: [{ translateY: '100vh' }] });
export const FadeOutDown = entrance({});
export const SlideOutUp = entrance({});
export const SlideOutDown = entrance({});
