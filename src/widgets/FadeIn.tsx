import { type ReactNode, useState } from 'react';
import Animated from 'react-native-reanimated';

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

const fromTheLeft = {
  from: { opacity: 0, transform: [{ translateX: -DISTANCE }] },
  to: { opacity: 1, transform: [{ translateX: 0 }] },
};

/** A row of a list comes in from the left when it is first drawn, those at the top one after the other. */
export const FadeIn = ({ counter, pace = PACE, children }: FadeInProps) => {
  // A row that gets another place doesn't come in again.
  const [animationDuration] = useState(counter < pace.rows ? pace.step * counter : pace.later);
  return <Animated.View style={{ animationName: fromTheLeft, animationDuration }}>{children}</Animated.View>;
};
