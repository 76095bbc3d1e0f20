/*
 * Shows an icon with a text, or with a quiet hint while the text is empty. With `onPress` the line
 * becomes a button with an edit icon and a shortened text; without it, it is a lower, plain row
 * that shows the text in full.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';

interface FactLineProps {
  icon: IconName;
  text: string;
  /** Placeholder while there is no text. */
  hint?: string;
  /** Opens the whole text. Only its first lines are shown here. */
  onPress?: () => void;
}

const FIRST_LINES = 3;

/** One line of a visit: an icon and its text. */
export const FactLine = ({ icon, text, hint = '', onPress }: FactLineProps) => {
  // Without `onPress`, `numberOfLines` is undefined and sets no limit, because such a line has no
  // way to open the rest.
  const content = (
    <>
      <Icon name={icon} size={22} color={shade.quiet} />
      <PlainText numberOfLines={onPress && FIRST_LINES} style={[styles.text, !text && styles.hint]}>
        {text || hint}
      </PlainText>
    </>
  );
  if (!onPress) return <View style={[styles.line, styles.plain]}>{content}</View>;
  return (
    <Touch aria-label={text ? `${hint}: ${text}` : hint} onPress={onPress} style={styles.line}>
      {content}
      <Icon name="edit" size={18} color={shade.quiet} />
    </Touch>
  );
};

/**
 * `plain` must follow `line` in the style array so that its height of 40 and missing border win.
 */
const styles = StyleSheet.create({
  line: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  plain: { minHeight: 40, paddingVertical: space.xs, borderBottomWidth: 0 },
  text: { ...type.body, flex: 1, color: shade.ink },
  hint: { color: shade.quiet },
});
