/*
 * Draws an empty sheet with a dashed border on a grey frame; `outerStyle` is applied after the
 * frame's own style, so callers can override its padding, corners and colour.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { corner, shade, space } from '@/widgets/theme';

interface LayoutPreviewProps {
  src?: string;
  outerStyle?: StyleProp<ViewStyle>;
}

/** The blank paper on which a layout is shown. */
export const LayoutPreview = ({ outerStyle }: LayoutPreviewProps) => (
  <View style={[styles.frame, outerStyle]}>
    <View style={styles.paper} />
  </View>
);

const styles = StyleSheet.create({
  frame: { padding: space.m, borderRadius: corner.m, backgroundColor: 'rgba(128, 128, 128, 0.2)' },
  paper: {
    height: 320,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: shade.quiet,
    backgroundColor: 'white',
  },
});
