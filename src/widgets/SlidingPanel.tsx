/*
 * Shows a panel that rests at one of two heights, with a backdrop that fades in as it rises. The
 * shared `height` drives both the panel and the backdrop, so they stay in step during drags and
 * springs. Drags, taps on the handle and taps on the backdrop all end in `settle`, which springs
 * the panel and tells the parent through `onMove`. The parent owns `isUp`, and an effect moves the
 * panel whenever that or a limit changes.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Backdrop } from './Backdrop';
import { controlName } from './controlNames';
import { corner, raised, shade, space, TOUCH } from './theme';

interface SlidingPanelProps {
  isUp: boolean;
  onMove: (isUp: boolean) => void;
  /** Visible height when lowered. */
  low: number;
  /** The requested height when raised; limited so that some of the content behind stays visible. */
  high: number;
  children: ReactNode;
}

/**
 * Clamping stops the spring at its target, so the panel never swings past `low` or `high`.
 */
const SPRING = { damping: 30, stiffness: 220, overshootClamping: true };

/** A panel at the bottom of its parent that the user can pull up over the content. */
export const SlidingPanel = ({ isUp, onMove, low, high: wanted, children }: SlidingPanelProps) => {
  const [room, setRoom] = useState(wanted);
  // If `space.l` were 16, a wanted height of 600 in a room of 500 would become 484. `low` wins
  // when the room is too small, which keeps the range from inverting.
  const high = Math.max(Math.min(wanted, room - space.l), low);
  const height = useSharedValue(low);
  const startedAt = useSharedValue(low);
  useEffect(() => {
    height.value = withSpring(isUp ? high : low, SPRING);
  }, [isUp, high, low, height]);

  const settle = (up: boolean) => {
    // Returns the panel to its position even if `isUp` doesn't change after a short drag.
    height.value = withSpring(up ? high : low, SPRING);
    onMove(up);
  };
  const drag = Gesture.Pan()
    .activeOffsetY([-8, 8])
    .onStart(() => {
      // `translationY` counts from the start of the drag, so `onUpdate` needs the height at that
      // moment, which may be midway through a spring.
      startedAt.value = height.value;
    })
    .onUpdate(({ translationY }) => {
      // Upward movement is negative, hence the subtraction: from 100, a drag of -150 gives 250,
      // held between `low` and `high`.
      height.value = Math.min(Math.max(startedAt.value - translationY, low), high);
    })
    .onEnd(({ velocityY }) => {
      // Projects the height 0.15 seconds ahead, so that a quick flick counts. Between 100 and 500
      // the middle is 300: released at 250 with a velocity of -400, the panel reaches 310 and goes
      // up.
      const thrown = height.value - velocityY * 0.15;
      // Gesture callbacks run on the UI thread, while `settle` calls the parent's `onMove`, which
      // belongs on the React Native thread.
      scheduleOnRN(settle, thrown > (low + high) / 2);
    });
  const sized = useAnimatedStyle(() => ({ height: height.value }));
  const dimmed = useAnimatedStyle(() => ({ opacity: interpolate(height.value, [low, high], [0, 1]) }));
  return (
    <>
      <Animated.View
        pointerEvents={isUp ? 'auto' : 'none'}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
        style={[StyleSheet.absoluteFill, dimmed]}
      >
        <Backdrop onPress={() => settle(false)} />
      </Animated.View>
      <Animated.View style={[styles.panel, sized]}>
        <GestureDetector gesture={drag}>
          <Pressable
            role="button"
            aria-label={controlName(isUp ? 'shrink' : 'enlarge')}
            aria-expanded={isUp}
            onPress={() => settle(!isUp)}
            style={styles.handle}
          >
            <View style={styles.bar} />
          </Pressable>
        </GestureDetector>
        {children}
      </Animated.View>
    </>
  );
};

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: shade.paper,
    ...raised,
  },
  handle: { height: TOUCH / 2, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 48, height: 5, borderRadius: 3, backgroundColor: shade.line, marginTop: space.xs },
});
