/*
 * Draws a bar with a thumb that follows the finger, and confirms when the thumb has been dragged
 * far enough. The outer view captures the touches, notes where a drag begins and turns each move
 * into an offset, which places the thumb, stretches the trail and can fade the label.
 * Accessibility actions and keyboard clicks confirm without a drag.
 */
import { type MouseEvent, type ReactNode, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface SlideToConfirmProps {
  isLeftToRight?: boolean;
  /** The bar. */
  containerStyle?: StyleProp<ViewStyle>;
  /** The container of the label. */
  childrenContainer?: StyleProp<ViewStyle>;
  /** The container of the thumb and its trail. */
  slideOverStyle?: StyleProp<ViewStyle>;
  /** Whether the label fades as the thumb approaches. */
  isOpacityChangeOnSlide?: boolean;
  thumbElement?: ReactNode;
  /** Called once per drag. */
  onEndReached?: () => void;
  /** The label. */
  children?: ReactNode;
}

/** Confirms slightly before the thumb reaches the end. */
const SHORT_OF_THE_END = 1.025;

/**
 * The limit of a drag is calculated from these measured widths, so thumbs and bars of other sizes
 * need no constants here.
 */
const widthOf = ({ nativeEvent }: LayoutChangeEvent): number => nativeEvent.layout.width;

/**
 * Browsers have no accessibility actions. Keyboards and screen readers send a click with `detail` 0 instead.
 */
const pressable = (onPress: () => void) =>
  Platform.OS === 'web' && {
    tabIndex: 0 as const,
    // A click by mouse or finger has a detail of 1 or more, so a mere tap doesn't confirm.
    onClick: ({ detail }: MouseEvent) => detail === 0 && onPress(),
  };

/** A bar that must be slid rather than tapped, to prevent accidental confirmation. */
export const SlideToConfirm = ({
  isLeftToRight = true,
  containerStyle,
  childrenContainer,
  slideOverStyle,
  isOpacityChangeOnSlide = false,
  thumbElement = <View style={styles.thumb} />,
  onEndReached = () => {},
  children,
}: SlideToConfirmProps) => {
  const [totalWidth, setTotalWidth] = useState(0);
  const [thumbWidth, setThumbWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  // Refs rather than state, because the next move event must see the change even if nothing has
  // been redrawn yet.
  const start = useRef(0);
  const canReachEnd = useRef(true);
  // The largest offset that doesn't confirm. A bar of 300 and a thumb of 60 give 300 - 61.5 =
  // 238.5, which is 1.5 less than the difference of the widths.
  const end = totalWidth - SHORT_OF_THE_END * thumbWidth;

  const beginDrag = ({ nativeEvent }: GestureResponderEvent) => {
    start.current = nativeEvent.pageX;
    canReachEnd.current = true;
  };
  const drag = ({ nativeEvent }: GestureResponderEvent) => {
    // The sign makes a drag in the intended direction positive: from right to left, moving from
    // 300 to 250 gives 50. A drag the other way is negative, which is why the trail's width is
    // held at 0 or more.
    const distance = (nativeEvent.pageX - start.current) * (isLeftToRight ? 1 : -1);
    if (distance <= end) return setOffset(distance);
    setOffset(0);
    if (!canReachEnd.current) return;
    // Cleared before the callback, so that further moves of the same drag can't confirm again. The
    // next touch sets it back.
    canReachEnd.current = false;
    onEndReached();
  };
  // Used for a release and for an interrupted touch alike: the thumb returns to its start, and
  // nothing is confirmed.
  const endDrag = () => setOffset(0);

  // Offsets count from the side where the thumb starts, so both directions share the same
  // calculation. The label's opacity falls in step with them: half of the limit gives 0.5.
  const side = isLeftToRight ? 'left' : 'right';
  return (
    <View
      accessible
      role="button"
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={onEndReached}
      {...pressable(onEndReached)}
      onLayout={(event) => setTotalWidth(widthOf(event))}
      onStartShouldSetResponderCapture={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={beginDrag}
      onResponderMove={drag}
      onResponderRelease={endDrag}
      onResponderTerminate={endDrag}
      style={[styles.bar, containerStyle]}
    >
      <View
        style={[
          styles.label,
          childrenContainer,
          isOpacityChangeOnSlide && offset > 0 && { opacity: 1 - offset / end },
        ]}
      >
        {children}
      </View>
      <View style={[styles.trail, slideOverStyle, { [side]: 0, width: Math.max(0, offset) }]} />
      <View
        onLayout={(event) => setThumbWidth(widthOf(event))}
        style={[styles.frame, slideOverStyle, { [side]: offset }]}
      >
        {thumbElement}
      </View>
    </View>
  );
};

/**
 * The trail and the thumb's frame are positioned absolutely, so they slide over the label without
 * moving it.
 */
const styles = StyleSheet.create({
  bar: { justifyContent: 'center', overflow: 'hidden' },
  label: { alignItems: 'center' },
  trail: { position: 'absolute', top: 0, bottom: 0 },
  frame: { position: 'absolute' },
  thumb: { width: 50, height: 50, backgroundColor: 'green' },
});
