/*
 * Draws an arc of 270 degrees with a thumb and turns touches on it into stepped values. Positions
 * on the arc are passed around as a share from 0 to 1: `pointAt` and `arcTo` convert a share for
 * drawing, `shareAt` does the reverse for touches. The component holds no value itself, so the
 * thumb moves only when the parent passes the reported number back as `value`.
 */
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Svg, { Circle, Path } from 'react-native-svg';
import { PlainText } from './PlainText';
import { shade } from './theme';

interface CircularSliderProps {
  value: number;
  min: number;
  max: number;
  /** Distance between selectable values. */
  step?: number;
  disabled?: boolean;
  label: string;
  onChange: (value: number) => void;
}

const SIZE = 240;
const MIDDLE = SIZE / 2;
/**
 * Leaves room for the thumb: 100 plus its radius of 16 stays below the 120 from middle to edge.
 */
const RADIUS = 100;
/** The arc is open at the bottom, so that its ends can't be confused. */
const FIRST = Math.PI * 0.75;
const SWEEP = Math.PI * 1.5;

/**
 * Angles grow clockwise, because y points down. Share 0 is at the lower left (135 degrees), 0.5 at
 * the top (x 120, y 20) and 1 at the lower right.
 */
const pointAt = (share: number) => {
  const angle = FIRST + share * SWEEP;
  return { x: MIDDLE + RADIUS * Math.cos(angle), y: MIDDLE + RADIUS * Math.sin(angle) };
};

const arcTo = (share: number): string => {
  const [from, to] = [pointAt(0), pointAt(share)];
  // The flag before the last 1 selects the longer way round. It must be set beyond 180 degrees,
  // that is for shares above 2/3, or the path would take the short side.
  return `M${from.x} ${from.y}A${RADIUS} ${RADIUS} 0 ${share * SWEEP > Math.PI ? 1 : 0} 1 ${to.x} ${to.y}`;
};

/**
 * Converts a touch position to a share of the arc from 0 to 1. In the gap at the bottom it is the nearer end.
 */
const shareAt = (x: number, y: number): number => {
  // Adding two full turns keeps the left side of `%` positive, as the remainder of a negative
  // number would be negative. A touch at the top gives -90 - 135 + 720 = 495, so 135 degrees after
  // the start and a share of 0.5.
  const turned = (Math.atan2(y - MIDDLE, x - MIDDLE) - FIRST + 4 * Math.PI) % (2 * Math.PI);
  if (turned <= SWEEP) return turned / SWEEP;
  // The gap runs from 270 to 360 degrees after the start, so its middle is at 315.
  return turned < (SWEEP + 2 * Math.PI) / 2 ? 1 : 0;
};

/** A dial to set a number, which is shown in its middle. */
export const CircularSlider = ({
  value,
  min,
  max,
  step = 1,
  disabled,
  label,
  onChange,
}: CircularSliderProps) => {
  // A value outside the range leaves the thumb at the nearer end, while the text still shows the
  // value itself.
  const share = Math.min(1, Math.max(0, (value - min) / (max - min)));
  const turn = ({ x, y }: { x: number; y: number }) => {
    // Steps count from `min`, not from zero: with 5 to 25 and a step of 10, a share of 0.4 is 8,
    // rounds to one step and gives 15.
    const next = min + step * Math.round((shareAt(x, y) * (max - min)) / step);
    // A drag sends many updates within one step; only a different value is reported.
    if (next !== value) onChange(next);
  };
  // `turn` calls React code, so it must run on the JS thread. With `onBegin` a mere touch sets the
  // value, without any movement.
  const pan = Gesture.Pan().runOnJS(true).enabled(!disabled).minDistance(0).onBegin(turn).onUpdate(turn);
  const thumb = pointAt(share);
  return (
    <GestureDetector gesture={pan}>
      <View
        role="slider"
        aria-label={label}
        aria-valuenow={value}
        aria-valuemin={min}
        aria-valuemax={max}
        style={styles.area}
      >
        <Svg width={SIZE} height={SIZE}>
          <Path d={arcTo(1)} fill="none" stroke={shade.line} strokeWidth={12} strokeLinecap="round" />
          <Path d={arcTo(share)} fill="none" stroke={shade.accent} strokeWidth={12} strokeLinecap="round" />
          <Circle cx={thumb.x} cy={thumb.y} r={16} fill={shade.accent} />
        </Svg>
        <View pointerEvents="none" style={styles.middle}>
          <PlainText style={styles.value}>{String(value)}</PlainText>
        </View>
      </View>
    </GestureDetector>
  );
};

/**
 * The area has exactly the size of the drawing, so touch positions need no conversion before
 * `shareAt`.
 */
const styles = StyleSheet.create({
  area: { width: SIZE, height: SIZE, alignSelf: 'center' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  value: { fontSize: 56, lineHeight: 64, fontWeight: '700', color: shade.ink },
});
