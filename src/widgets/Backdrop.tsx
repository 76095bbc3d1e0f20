import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { shade } from './theme';

interface BackdropProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Dims the screen behind a window and closes it when tapped. Screen readers use the window's own buttons. */
export const Backdrop = ({ onPress, style }: BackdropProps) => (
  <Pressable
    accessible={false}
    aria-hidden
    tabIndex={-1}
    onPress={onPress}
    style={[StyleSheet.absoluteFill, styles.dim, style]}
  />
);

const styles = StyleSheet.create({ dim: { backgroundColor: shade.backdrop } });
