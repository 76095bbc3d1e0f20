/*
 * Shows a number in a small red pill, or nothing for zero and undefined.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';

/** A count in red; hidden when it is zero. */
export const CountBadge = ({ count }: { count: number | undefined }) =>
  count ? (
    <View style={styles.badge}>
      <PlainText style={styles.count}>{count}</PlainText>
    </View>
  ) : null;

/**
 * One digit gives a circle, as `minWidth` equals the height; longer numbers widen it to a pill.
 */
const styles = StyleSheet.create({
  badge: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 4,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_RED,
  },
  count: { fontSize: 12, fontWeight: '700', color: 'white' },
});
