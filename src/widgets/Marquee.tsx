import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { PlainText } from './PlainText';

const PAUSE = 1000;
const PER_LETTER = 150;

/** Moves the text left by `hidden` points and back, with a pause at each end. */
const gliding = (hidden: number, duration: number) => {
  const whole = 2 * (PAUSE + duration);
  const at = (time: number) => `${(100 * time) / whole}%`;
  const start = { transform: [{ translateX: 0 }] };
  const end = { transform: [{ translateX: -hidden }] };
  return {
    animationName: {
      '0%': start,
      [at(PAUSE)]: start,
      [at(PAUSE + duration)]: end,
      [at(2 * PAUSE + duration)]: end,
      '100%': start,
    },
    animationDuration: whole,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as const;
};

/** One line of text, which scrolls to its end and back if it is too long. */
export const Marquee = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => {
  const [space, setSpace] = useState(0);
  const [length, setLength] = useState(0);
  const hidden = Math.max(0, length - space);
  const isTooLong = space > 0 && hidden > 0;

  return (
    <View style={styles.window} onLayout={({ nativeEvent }) => setSpace(nativeEvent.layout.width)}>
      <Animated.View
        style={[styles.strip, isTooLong && gliding(hidden, (PER_LETTER * text.length * hidden) / length)]}
      >
        <View onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
          <PlainText numberOfLines={1} style={style}>
            {text}
          </PlainText>
        </View>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  /** Wide enough for any text, so that its natural width can be measured. */
  strip: { width: 3000, flexDirection: 'row' },
});
