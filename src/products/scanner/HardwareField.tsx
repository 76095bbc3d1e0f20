import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { watchNotices } from '@/foundation/state/notices';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { corner, noOutline, shade, space, type } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { scannerTexts } from './scannerTexts';

/** After this pause, in ms, the text counts as a complete code, as some scanners don't send Enter. */
const QUIET = 1000;

interface HardwareFieldProps {
  onCode: (code: string) => void;
  /** True while something covers the field. Afterwards it takes the focus again. */
  isCovered: boolean;
}

/** The field in which a hardware scanner types its codes. It is cleared after each code. */
export const HardwareField = ({ onCode, isCovered }: HardwareFieldProps) => {
  const { click_here } = inCurrentLanguage(scannerTexts);
  const field = useRef<TextInput>(null);
  const [text, setText] = useState('');

  const take = useLatest((typed: string) => {
    setText('');
    const code = typed.trim();
    if (code) onCode(code);
  });

  useEffect(() => {
    if (!text) return;
    const timer = setTimeout(() => take(text), QUIET);
    return () => clearTimeout(timer);
  }, [text, take]);

  useEffect(() => {
    if (isCovered) return undefined;
    field.current?.focus();
    // Closing a notice moves the focus away, and the next scan would be lost.
    return watchNotices(() => field.current?.focus());
  }, [isCovered]);

  return (
    <TextInput
      ref={field}
      autoFocus
      showSoftInputOnFocus={false}
      blurOnSubmit={false}
      autoCapitalize="none"
      autoCorrect={false}
      allowFontScaling={false}
      aria-label={click_here}
      placeholder={click_here}
      placeholderTextColor={shade.quiet}
      value={text}
      onChangeText={setText}
      onSubmitEditing={({ nativeEvent }) => take(nativeEvent.text)}
      style={styles.field}
    />
  );
};

const styles = StyleSheet.create({
  field: {
    ...type.body,
    minHeight: 64,
    margin: space.m,
    paddingHorizontal: space.m,
    textAlign: 'center',
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    color: shade.ink,
    ...noOutline,
  },
});
