import { type ReactNode, useState } from 'react';
import Animated from 'react-native-reanimated';

/** Duration in ms: `step` times the index for the first rows, `later` for the others. */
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

const fromTheLeft = {
  from: { opacity: 0, transform: [{ translateX: -DISTANCE }] },
  to: { opacity: 1, transform: [{ translateX: 0 }] },
};

/** Slides in a list row from the left when it first appears, the top rows one after the other. */
export const FadeIn = ({ counter, pace = PACE, children }: FadeInProps) => {
  // Keeps the duration, so that a row that moves doesn't slide in again.
  const [animationDuration] = useState(counter < pace.rows ? pace.step * counter : pace.later);
  return <Animated.View style={{ animationName: fromTheLeft, animationDuration }}>{children}</Animated.View>;
};
