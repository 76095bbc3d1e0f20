/*
 * Draws a form field that takes no typing and only reports a tap. The caller opens the selection
 * and passes the chosen value back as `text`. An empty text counts as no value, so the hint takes
 * its place in a quieter colour.
 */
import { StyleSheet } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';

interface FormBarProps {
  /** The selected value. `hint` is shown while there is none. */
  text: string | undefined;
  /**
   * Put in capitals when shown.
   */
  hint: string;
  icon?: IconName;
  onPress: () => void;
}

/** A form field that opens a selection. */
export const FormBar = ({ text, hint, icon = 'chevron-right', onPress }: FormBarProps) => (
  <Touch onPress={onPress} style={styles.bar}>
    <PlainText style={[styles.text, !text && styles.hint]}>{text || hint.toUpperCase()}</PlainText>
    <Icon name={icon} size={22} color={shade.quiet} />
  </Touch>
);

/**
 * The text takes the free width, which keeps the icon at the right edge.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.s + space.xs,
    paddingVertical: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  text: { ...type.body, flex: 1, color: shade.ink },
  hint: { color: shade.quiet },
});
