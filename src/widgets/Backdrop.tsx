import { Pressable, StyleSheet } from 'react-native';
import { noOutline, shade } from './theme';

/** Dims the screen behind a window. Screen readers use the window's buttons instead of `onPress`. */
export const Backdrop = ({ onPress }: { onPress?: () => void }) => (
  <Pressable accessible={false} aria-hidden tabIndex={-1} onPress={onPress} style={styles.backdrop} />
);

const styles = StyleSheet.create({
  // Receives the focus when a window opens.
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: shade.backdrop, ...noOutline },
});
