/*
 * Draws a pressable button with a text, an optional subtitle and a chevron. It keeps no state: the
 * parent supplies the texts and decides in `onPress` what opens.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { corner, shade, space, TOUCH, type } from '../theme';

interface OpenPickerProps {
  /** The current choice, or the invitation to choose. */
  text: string;
  /**
   * Left out of the layout when undefined.
   */
  subtitle?: string;
  onPress: () => void;
}

/** Opens the page where a detail is picked. */
export const OpenPicker = ({ text, subtitle, onPress }: OpenPickerProps) => (
  <Touch onPress={onPress} style={styles.button}>
    <View style={styles.texts}>
      <PlainText numberOfLines={2} style={styles.text}>
        {text}
      </PlainText>
      {subtitle && <PlainText style={styles.subtitle}>{subtitle}</PlainText>}
    </View>
    <Icon name="chevron-right" size={22} color={shade.quiet} />
  </Touch>
);

/**
 * The minimum height keeps the button large enough to touch yet lets it grow for a second line or
 * a subtitle. `texts` takes the remaining width, which holds the chevron at the far edge.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  texts: { flex: 1 },
  text: { ...type.body, color: shade.ink },
  subtitle: { ...type.small, color: shade.quiet },
});
