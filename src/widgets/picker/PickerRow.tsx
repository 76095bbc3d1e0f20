/*
 * Draws a pressable row that shows the current choice, or an invitation, beside a chevron. The row
 * holds no choice of its own; it changes when the parent passes another text.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { corner, shade, space, TOUCH, type } from '../theme';

interface PickerRowProps {
  /** The current choice, or an invitation to choose. */
  text: string;
  /**
   * Takes no space when undefined.
   */
  subtitle?: string;
  onPress: () => void;
}

/** Opens the page where a detail is picked, and shows the current choice. */
export const PickerRow = ({ text, subtitle, onPress }: PickerRowProps) => (
  <Touch onPress={onPress} style={styles.row}>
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
 * `minHeight` instead of a fixed height leaves room for two lines of text plus a subtitle. As
 * `texts` fills the free width, a short text doesn't pull the chevron inwards.
 */
const styles = StyleSheet.create({
  row: {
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
