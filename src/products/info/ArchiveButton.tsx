import { useEffect, useRef } from 'react';
import { ActivityIndicator, Animated, Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { infoText } from './infoTexts';

const BEATS = 10_000;

/** Asks the back office for older sales; a spinner stands in its place while it looks for them. */
export const ArchiveButton = ({ isBusy, onPress }: { isBusy: boolean; onPress: () => void }) => {
  const pulse = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const beat = Animated.timing(pulse, {
      toValue: 1,
      duration: 500,
      isInteraction: false,
      useNativeDriver: Platform.OS !== 'web',
    });
    const beating = Animated.loop(beat, { iterations: BEATS });
    beating.start();
    return () => beating.stop();
  }, [pulse]);
  const scale = pulse.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.1, 1] });
  if (isBusy) {
    return (
      <View style={styles.busy}>
        <ActivityIndicator size="small" color={shade.quiet} />
      </View>
    );
  }
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <IconButton
        name="archive"
        aria-label={infoText('older')}
        size={26}
        width={TOUCH}
        color={shade.accent}
        onClick={onPress}
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  busy: { width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
});
