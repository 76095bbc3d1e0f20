/*
 * Lets one button be both dragged and tapped. The pan gesture writes the position to a shared
 * value, from which the animated style moves the button without rendering the component again.
 * `wasDragged` links the gesture to the tap handler, so that the end of a drag doesn't count as a
 * press.
 */
import { useRef } from 'react';
import { Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { raised, shade } from '@/widgets/theme';

const SIZE = 40;
const MARGIN = 10;
/** Smaller movements count as a tap. */
const STILL = 5;
/**
 * Extends the touchable area beyond the small circle; only used on iOS.
 */
const TOUCH_AREA = { left: 25, top: 25, right: 15, bottom: 15 };

/**
 * Limits a value to 0 up to `most`.
 */
const within = (value: number, most: number): number => Math.min(Math.max(value, 0), most);

interface DragButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** A round floating button that can be dragged. */
export const DragButton = ({ icon, label, onPress }: DragButtonProps) => {
  const { width, height } = useWindowDimensions();
  // Starts near the right edge: in a window 400 wide, x is 400 - 40 - 10 = 350.
  const place = useSharedValue({ x: width - SIZE - MARGIN, y: 200 });
  const wasDragged = useRef(false);

  const drag = Gesture.Pan()
    .runOnJS(true)
    .minDistance(STILL)
    .onTouchesDown(() => {
      // Each new touch starts as a tap. Without this reset, the button would ignore taps after its
      // first drag.
      wasDragged.current = false;
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      wasDragged.current = true;
      // Centres the button under the finger and keeps it inside the window. In a window 400 wide,
      // a finger at 395 gives 395 - 20 = 375, which is limited to 360.
      place.value = {
        x: within(absoluteX - SIZE / 2, width - SIZE),
        y: within(absoluteY - SIZE / 2, height - SIZE),
      };
    });
  const position = useAnimatedStyle(() => ({
    transform: [{ translateX: place.value.x }, { translateY: place.value.y }],
  }));

  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={[styles.place, position]}>
        <Touch
          aria-label={label}
          hitSlop={Platform.OS === 'ios' ? TOUCH_AREA : undefined}
          // Browsers also report a tap after a drag.
          onPress={() => wasDragged.current || onPress()}
          style={styles.button}
        >
          <Icon name={icon} size={24} color="white" />
        </Touch>
      </Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0 },
  button: {
    ...raised,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.accent,
  },
});
