export interface Shape {
  /** The window extends under a notch and a home indicator. */
  notched: boolean;
  /** A newer model with larger insets. */
  later: boolean;
}

interface Screen {
  os: 'android' | 'ios' | 'web';
  width: number;
  height: number;
}

/** Window heights of newer models. */
const LATER_HEIGHTS = [844, 926, 780, 932, 852];

const isPair = ({ width, height }: Screen, short: number, long: number): boolean =>
  (width === short && height === long) || (width === long && height === short);

/** Detects a notch by the size of the window. */
export const windowShape = (screen: Screen): Shape => {
  if (screen.os === 'web') return { notched: false, later: false };
  const later = LATER_HEIGHTS.includes(screen.height);
  const notched = later || isPair(screen, 414, 896) || (screen.os === 'ios' && isPair(screen, 375, 812));
  return { notched, later };
};
