import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Platform, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { PlainText } from './PlainText';

const PAUSE = 1000;
const PER_LETTER = 150;

/** One line of text; one that is too long for its place glides to its end and back. */
export const Marquee = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => {
  const [space, setSpace] = useState(0);
  const [length, setLength] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;
  const hidden = Math.max(0, length - space);

  useEffect(() => {
    offset.setValue(0);
    if (space === 0 || hidden === 0) return;
    const glide = (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        delay: PAUSE,
        duration: (PER_LETTER * text.length * hidden) / length,
        easing: Easing.linear,
        // Lists wait for interactions to end.
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      });
    const motion = Animated.loop(Animated.sequence([glide(-hidden), glide(0)]));
    motion.start();
    return () => motion.stop();
  }, [offset, text, space, length, hidden]);

  return (
    <View style={styles.window} onLayout={({ nativeEvent }) => setSpace(nativeEvent.layout.width)}>
      <Animated.View style={[styles.strip, { transform: [{ translateX: offset }] }]}>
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
  /** Wider than any name, so that the text takes the length it needs. */
  strip: { width: 3000, flexDirection: 'row' },
});
