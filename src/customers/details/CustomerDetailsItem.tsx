/*
 * Shows one detail of a customer as an icon beside a text, with buttons to copy or call where they
 * apply. The text is settled first, from the lines or the single string, and falls back to NA when
 * nothing is left after trimming. The buttons, the muted style and the number to call then follow
 * from that one value.
 */
import { StyleSheet, View } from 'react-native';
import { NA } from '@/foundation/constants/values';
import type { IconName } from '@/foundation/iconNames';
import { notify } from '@/foundation/messages';
import { copyText } from '@/platform/clipboard';
import { callNumber } from '@/platform/links';
import { FText } from '@/widgets/FText';
import { Icon } from '@/widgets/Icon';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CopyButton, NavigateButton } from './SmallButton';

interface CustomerDetailsItemProps {
  str?: string | null;
  /** Shown line by line, instead of `str`. */
  strArray?: readonly string[];
  /** A Simple Line icon. */
  strIcon: IconName<'simple-line'>;
  /** Whether the text is a phone number to call. */
  phone?: boolean;
  showCopy?: boolean;
}

/** A detail of a customer, with an icon. */
export const CustomerDetailsItem = ({
  str,
  strArray = [],
  strIcon,
  phone = false,
  showCopy = false,
}: CustomerDetailsItemProps) => {
  const texts = useTexts();
  // The lines [' Ann ', 'Bob'] become 'Ann' above 'Bob'. An empty array hands over to `str`, and a
  // null, missing or blank `str` ends as NA.
  const text =
    (strArray.length > 0 ? strArray.map((line) => line.trim()).join('\n') : (str ?? '').trim()) || NA;
  // The placeholder must not be dialled, so a phone item without a number gets no call button.
  const isNumber = phone && text !== NA;
  // The message appears after the copy has succeeded; a falsy result stays silent.
  const copy = async () => {
    if (await copyText(text)) notify(texts.clipboard_copy);
  };
  return (
    <View style={styles.row}>
      <Icon family="simple-line" name={strIcon} size={22} color={shade.quiet} />
      <FText style={[styles.text, text === NA && styles.none]}>{text}</FText>
      {(showCopy || isNumber) && <CopyButton title={texts.copy} onPress={copy} />}
      {isNumber && <NavigateButton title={texts.call} onPress={() => callNumber(text)} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  text: { ...type.body, flex: 1, color: shade.ink },
  none: { color: shade.quiet },
});
