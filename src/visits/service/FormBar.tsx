import { StyleSheet } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';

interface FormBarProps {
  /** What is chosen; `hint` says what to choose while nothing is. */
  text: string | undefined;
  hint: string;
  icon?: string;
  onPress: () => void;
}

/** A field that is filled by choosing. */
export const FormBar = ({ text, hint, icon = 'chevron-right', onPress }: FormBarProps) => (
  <Touch onPress={onPress} style={styles.bar}>
    <PlainText style={[styles.text, !text && styles.hint]}>{text || hint.toUpperCase()}</PlainText>
    <Icon name={icon} size={22} color={shade.quiet} />
  </Touch>
);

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
