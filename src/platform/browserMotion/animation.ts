/** Converts React Native styles to keyframes for browsers. */

export type Look = Readonly<Record<string, unknown>>;

/**
 * The style properties that `playable` turns into arguments for the browser's `animate`.
 */
export interface Animation {
  /** Styles by position, from "0%" to "100%". */
  readonly animationName: Readonly<Record<string, Look>>;
  /**
   * In milliseconds, as `animate` takes it.
   */
  readonly animationDuration?: number;
  readonly animationIterationCount?: number | 'infinite';
  readonly animationTimingFunction?: string;
}

/**
 * Numbers become pixels, so 25 gives "25px"; strings such as "-100vh" keep their own unit.
 */
const lengthOf = (value: unknown): string => (typeof value === 'number' ? `${value}px` : String(value));

/**
 * Opacity is handled apart because it must not get a unit. The transforms keep their order, which
 * affects the result: `[{ translateY: 25 }, { scale: 2 }]` becomes "translateY(25px) scale(2)".
 */
export const frameOf = ({ transform, opacity, ...lengths }: Look): Record<string, string> => ({
  ...Object.fromEntries(Object.entries(lengths).map(([name, value]) => [name, lengthOf(value)])),
  ...(opacity !== undefined && { opacity: String(opacity) }),
  ...(Array.isArray(transform) && {
    transform: transform
      .flatMap((part: Look) => Object.entries(part))
      .map(([name, value]) => `${name}(${name.startsWith('translate') ? lengthOf(value) : value})`)
      .join(' '),
  }),
});

/**
 * Offsets of the named positions. Others are percentages, so "50%" becomes 0.5.
 */
const EDGES: Readonly<Record<string, number>> = { from: 0, to: 1 };

/** `iterations` is `undefined` for endless animations. */
export const playable = ({
  animationName,
  animationDuration = 0,
  animationIterationCount = 1,
  animationTimingFunction = 'ease',
}: Animation) => ({
  frames: Object.entries(animationName)
    .map(([place, look]) => ({ ...frameOf(look), offset: EDGES[place] ?? Number.parseFloat(place) / 100 }))
    .sort((one, other) => one.offset - other.offset),
  duration: animationDuration,
  easing: animationTimingFunction,
  iterations: animationIterationCount === 'infinite' ? undefined : animationIterationCount,
});
