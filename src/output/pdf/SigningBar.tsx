/*
 * Draws the footer buttons for a document and leaves each action to the caller's callbacks,
 * keeping no state of its own. isSigned picks the set: undo, save and sign again once signed,
 * otherwise request and sign. isBusy disables whichever buttons are shown, so no second action
 * starts from here while one runs.
 */
import { StyleSheet } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { shade, space } from '@/widgets/theme';

interface SigningBarProps {
  texts: Texts;
  isSigned: boolean;
  isBusy: boolean;
  onUndo: () => unknown;
  onSave: () => unknown;
  onRequest: () => unknown;
  onSign: () => unknown;
}

/** The buttons below a document: sign it here, request a signature by link, undo and upload. */
export const SigningBar = ({
  texts,
  isSigned,
  isBusy,
  onUndo,
  onSave,
  onRequest,
  onSign,
}: SigningBarProps) => (
  <ScreenFooter style={styles.bar}>
    {isSigned ? (
      <>
        <Button kind="secondary" text={texts.undo} disabled={isBusy} onPress={onUndo} style={styles.way} />
        <Button text={texts.save_lower} disabled={isBusy} onPress={onSave} style={styles.way} />
      </>
    ) : (
      <Button
        kind="secondary"
        text={texts.req_sign}
        disabled={isBusy}
        onPress={onRequest}
        style={styles.way}
      />
    )}
    <Button
      kind={isSigned ? 'secondary' : 'primary'}
      text={texts.client_sign}
      disabled={isBusy}
      onPress={onSign}
      style={styles.way}
    />
  </ScreenFooter>
);

/**
 * way gives equal shares of the row: a third each for the three buttons when signed, half each for
 * the two when not.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: space.s,
    padding: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
  },
  way: { flex: 1, paddingHorizontal: space.s },
});
