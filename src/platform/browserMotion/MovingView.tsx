import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { type Animation, frameOf, type Look, playable } from './animation';
import { follow } from './MovingValue';

/** A style computed from animated values. */
export class MovingStyle {
  constructor(public read: () => Look) {}
}

interface MovingViewProps extends Omit<ViewProps, 'style'> {
  style?: unknown;
  /** The style from which the view fades or slides in. */
  entering?: Look;
  /** Browsers don't animate the exit. */
  exiting?: unknown;
}

const elementOf = ({ current }: RefObject<View | null>) => current as unknown as HTMLElement;

const ENTRANCE = { duration: 300, easing: 'ease-out' };

/** A view that the browser animates without rendering it again. */
export const MovingView = ({ style, entering, exiting: _, ...others }: MovingViewProps) => {
  const view = useRef<View>(null);
  const parts = [style].flat(Number.POSITIVE_INFINITY).filter(Boolean) as object[];
  const moving = parts.filter((part) => part instanceof MovingStyle);
  const looks = parts.filter((part) => !(part instanceof MovingStyle));
  const { animationName, ...timing }: Partial<Animation> = Object.assign({}, ...looks);
  const animation = animationName && JSON.stringify(playable({ animationName, ...timing }));

  // Each render may change which values are read.
  useLayoutEffect(() => {
    const stops = moving.map(({ read }) =>
      follow(() => Object.assign(elementOf(view).style, frameOf(read()))),
    );
    return () => {
      for (const stop of stops) stop();
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the entrance runs only once
  useLayoutEffect(() => {
    if (entering) elementOf(view).animate([frameOf(entering), {}], ENTRANCE);
  }, []);
  useLayoutEffect(() => {
    if (!animation) return;
    const { frames, iterations, ...pace } = JSON.parse(animation);
    const running = elementOf(view).animate(frames, {
      ...pace,
      iterations: iterations ?? Number.POSITIVE_INFINITY,
    });
    return () => running.cancel();
  }, [animation]);

  const still = looks.filter((look) => !Object.keys(look).some((name) => name.startsWith('animation')));
  return <View {...others} ref={view} style={still as StyleProp<ViewStyle>} />;
};
