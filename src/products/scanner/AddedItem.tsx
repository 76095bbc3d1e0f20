import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { Icon } from '@/widgets/Icon';
import { corner, raised, shade, space } from '@/widgets/theme';
import { ScannedRow } from './ScannedRow';
import type { Goods } from './scannedGoods';

const SHOWN_FOR = 2000;

interface AddedItemProps {
  /** A new object for each addition, even of the same goods. */
  added: { readonly goods: Goods };
  onEnd: () => void;
}

/** Briefly shows the goods that were just added, without blocking the scanner. */
export const AddedItem = ({ added, onEnd }: AddedItemProps) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each addition is shown for as long
  useEffect(() => {
    const timer = setTimeout(onEnd, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [added, onEnd]);
  return (
    <View style={styles.place}>
      <Animated.View entering={FadeIn} role="status" style={styles.card}>
        <ScannedRow goods={added.goods}>
          <Icon name="check-circle" size={36} color={shade.good} />
        </ScannedRow>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.m,
    pointerEvents: 'none',
  },
  card: { width: '100%', maxWidth: 480, borderRadius: corner.l, backgroundColor: shade.paper, ...raised },
});
