/*
 * Shows what a reset would destroy and starts it once the user agrees. `ResetPanel` mounts `Panel`
 * while `open` is true, so each opening counts the unsent records afresh and starts with new
 * state. The result of `unsentHere` becomes `warnings`, and its arrival enables the danger button,
 * which runs `resetApp`. Until that promise settles, `isResetting` blocks both ways of leaving the
 * sheet.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { listUnsent } from '@/outbox/listUnsent';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { resetApp } from './resetApp';
import { resetText } from './resetTexts';
import { unsentHere } from './unsentHere';

interface ResetPanelProps {
  open: boolean;
  onClose: () => void;
  /** The kinds of data listed in the warning. */
  lines: readonly TextKey[];
}

const Panel = ({ onClose, lines }: Omit<ResetPanelProps, 'open'>) => {
  const texts = useTexts();
  // Undefined means that the count is still running and keeps the danger button disabled. An empty
  // array means that it has finished with nothing to warn of.
  const [warnings, setWarnings] = useState<readonly string[]>();
  const [isResetting, setIsResetting] = useState(false);

  useEffect(() => {
    unsentHere().then(({ unsent, isKnown }) => {
      const what = listUnsent(unsent);
      // An empty `what` passes through `&&` as an empty string, and `filter(Boolean)` drops it.
      // With "2 payments" and all companies readable, one warning is left; with nothing counted
      // but one unreadable company, just the second text is.
      setWarnings([what && resetText('lost', { what }), isKnown ? '' : resetText('unknown')].filter(Boolean));
    });
  }, []);

  const reset = async () => {
    setIsResetting(true);
    await resetApp();
    // Reached after a failed reset too, since `resetApp` reports that and returns. The buttons
    // then work again for another try.
    setIsResetting(false);
  };
  const close = () => isResetting || onClose();

  return (
    <BottomSheet open staysOpen onClose={close} title={texts.reset}>
      <ScrollView contentContainerStyle={styles.content}>
        {warnings?.map((warning) => (
          <PlainText key={warning} role="alert" style={styles.warning}>
            {warning}
          </PlainText>
        ))}
        <PlainText style={styles.text}>{texts.reset_1}:</PlainText>
        <View>
          {lines.map((line) => (
            <PlainText key={line} style={[styles.text, styles.quiet]}>
              - {texts[line]}
            </PlainText>
          ))}
        </View>
        <PlainText style={[styles.text, styles.quiet]}>{texts.reset_note}</PlainText>
      </ScrollView>
      <ScreenFooter style={styles.buttons}>
        <Button
          kind="secondary"
          text={texts.back_caps}
          disabled={isResetting}
          onPress={onClose}
          style={styles.button}
        />
        <Button
          kind="danger"
          text={texts.allow}
          disabled={!warnings}
          busy={isResetting}
          onPress={reset}
          style={styles.button}
        />
      </ScreenFooter>
    </BottomSheet>
  );
};

/** Asks for confirmation before all data is deleted, and lists what has not been transferred. */
export const ResetPanel = ({ open, ...others }: ResetPanelProps) => (open ? <Panel {...others} /> : null);

const styles = StyleSheet.create({
  content: { padding: space.m, gap: space.m },
  warning: { ...type.body, fontWeight: '700', color: shade.danger },
  text: { ...type.body, color: shade.ink },
  quiet: { color: shade.quiet },
  buttons: { flexDirection: 'row', gap: space.m, padding: space.m },
  button: { flex: 1 },
});
