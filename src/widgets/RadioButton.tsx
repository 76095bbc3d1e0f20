/*
 * Draws one option of a radio group: a mark, a label and an optional second line. It doesn't know
 * the other options, so the parent must set `active` on one and clear it on the rest after a
 * `click`.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { shade, type } from './theme';

interface RadioButtonProps {
  text?: string;
  subtitle?: string;
  active?: boolean;
  /**
   * Also called when the option is already active.
   */
  click: () => void;
  /** Greyed out and struck through. */
  disabled?: boolean;
  /**
   * Zero counts as not set and gives 16. The same goes for `margin`, where zero gives 10.
   */
  fontSize?: number;
  /** Space between mark and label. */
  margin?: number;
  /**
   * Can override the font size but not the colour, which comes later in the style list and shows
   * whether the option is active.
   */
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export const RadioButton = ({
  text,
  subtitle,
  active,
  click,
  disabled,
  fontSize,
  margin,
  textStyle,
  style,
}: RadioButtonProps) => {
  const color = active ? shade.accent : COLOR_SEMI_DARK;
  const isDisabled = disabled === true;
  return (
    <Touch
      role="radio"
      aria-checked={Boolean(active)}
      disabled={isDisabled}
      onPress={click}
      hitSlop={TOUCH_AREA}
      style={[styles.row, isDisabled && styles.disabled, style]}
    >
      <Icon name={active ? 'radio-button-checked' : 'radio-button-unchecked'} size={20} color={color} />
      <View style={[styles.texts, { marginLeft: margin || 10 }]}>
        <PlainText style={[{ fontSize: fontSize || 16 }, textStyle, { color }, isDisabled && styles.struck]}>
          {text}
        </PlainText>
        {subtitle ? <PlainText style={styles.subtitle}>{subtitle}</PlainText> : null}
      </View>
    </Touch>
  );
};

/**
 * Can stand below the component, because it is read only when rendering, after the module has
 * loaded.
 */
const TOUCH_AREA = { top: 15, bottom: 15, left: 15, right: 15 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.7 },
  texts: { flexShrink: 1 },
  subtitle: { ...type.small, color: shade.quiet },
  struck: { textDecorationLine: 'line-through' },
});
