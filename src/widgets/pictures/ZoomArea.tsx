/*
 * Lets the user enlarge, move and pull down its content. The gestures change shared values on the
 * UI thread, and an animated style turns these into a transform without rendering again. Whether
 * the content is zoomed is also kept as React state, since it decides which of the two drag
 * gestures is enabled: moving when zoomed, pulling down otherwise. Each pinch or double tap ends
 * in `settle`, which brings the scale into range and passes the zoom state on.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface ZoomAreaProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** While zoomed, dragging moves the content. */
  onZoom?: (isZoomed: boolean) => void;
  /** Called when the user drags the content down at its normal size. */
  onPullDown?: () => void;
}

const MOST = 5;
const DOUBLE_TAP = 2.5;
const PULL = 90;

/** Zooms its content by pinching or a double tap; another double tap resets it. */
export const ZoomArea = ({ children, style, onZoom, onPullDown }: ZoomAreaProps) => {
  const scale = useSharedValue(1);
  const left = useSharedValue(0);
  const top = useSharedValue(0);
  // The values when a gesture began. Gesture events report scale and translation relative to that
  // moment, so they are applied to these and not to the current values.
  const start = useSharedValue({ scale: 1, left: 0, top: 0 });
  const size = useSharedValue({ width: 0, height: 0 });
  const [isZoomed, setIsZoomed] = useState(false);

  const tell = (zoomed: boolean) => {
    setIsZoomed(zoomed);
    onZoom?.(zoomed);
  };
  // Gives the gesture a function that exists even without a callback.
  const pullDown = () => onPullDown?.();

  const remember = () => {
    'worklet';
    start.value = { scale: scale.value, left: left.value, top: top.value };
  };
  /** Limits the movement, so that the content always fills its area. */
  const moveTo = (x: number, y: number) => {
    'worklet';
    // Scaling around the centre spreads the extra width over both sides. A width of 400 at scale
    // 2.5 allows (400 × 1.5) / 2 = 300 each way.
    const mostX = (size.value.width * (scale.value - 1)) / 2;
    const mostY = (size.value.height * (scale.value - 1)) / 2;
    left.value = Math.min(Math.max(x, -mostX), mostX);
    top.value = Math.min(Math.max(y, -mostY), mostY);
  };
  const settle = (wanted: number) => {
    'worklet';
    const final = Math.min(Math.max(wanted, 1), MOST);
    scale.value = withTiming(final);
    // At normal size nothing may stay shifted, so the offsets return to 0 together with the scale.
    if (final === 1) {
      left.value = withTiming(0);
      top.value = withTiming(0);
    }
    // `tell` sets React state and calls the parent, which must happen on the RN runtime and not in
    // the worklet.
    scheduleOnRN(tell, final > 1);
  };

  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate((event) => {
      // The scale may drop to 0.8 during the pinch; `settle` then animates it back to 1.
      scale.value = Math.min(Math.max(start.value.scale * event.scale, 0.8), MOST);
      // Applies the limits again for the new scale. With a width of 400, an offset of 300 shrinks
      // to 100 when the scale falls from 2.5 to 1.5.
      moveTo(start.value.left, start.value.top);
    })
    .onEnd(() => settle(scale.value));
  const move = Gesture.Pan()
    .enabled(isZoomed)
    .onStart(remember)
    .onUpdate((event) => moveTo(start.value.left + event.translationX, start.value.top + event.translationY));
  // Starts after 20 points downwards and gives up after 15 sideways, which leaves horizontal
  // swipes to a surrounding carousel.
  const pull = Gesture.Pan()
    .enabled(!isZoomed && onPullDown !== undefined)
    .maxPointers(1)
    .activeOffsetY(20)
    .failOffsetX([-15, 15])
    .onUpdate((event) => {
      top.value = Math.max(event.translationY, 0);
    })
    .onEnd((event) => {
      // A pull of 120 reports and leaves the content where it is; one of 60 slides it back.
      if (event.translationY > PULL) scheduleOnRN(pullDown);
      else top.value = withTiming(0);
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => settle(scale.value > 1 ? 1 : DOUBLE_TAP));

  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: left.value }, { translateY: top.value }, { scale: scale.value }],
  }));

  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, move, pull, doubleTap)}>
      <View
        style={[styles.area, style]}
        onLayout={({ nativeEvent }) => {
          size.value = nativeEvent.layout;
        }}
      >
        <Animated.View style={moved}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  area: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});
