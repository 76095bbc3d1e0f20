import { StyleSheet, View } from 'react-native';
import { shade } from '@/widgets/theme';

interface PagerProgressBarProps {
  numberOfPages: number;
  /** The width of the whole bar. */
  size: number;
  /** `position` is the page at the left edge, `offset` the fraction of it that has been scrolled out. */
  progress: { readonly position: number; readonly offset: number };
}

const FRAME = 1;

/** The scroll progress of a pager. */
export const PagerProgressBar = ({
  numberOfPages,
  size,
  progress: { position, offset },
}: PagerProgressBarProps) => {
  const share = numberOfPages > 1 ? (position + offset) / (numberOfPages - 1) : 1;
  const width = Math.max(0, Math.min(share, 1) * size - 2 * FRAME);
  return (
    <View style={[styles.frame, { width: size }]}>
      <View style={[styles.fill, { width }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { height: 8, borderWidth: FRAME, borderColor: shade.accent, borderRadius: 4, overflow: 'hidden' },
  fill: { flex: 1, backgroundColor: shade.accent },
});
