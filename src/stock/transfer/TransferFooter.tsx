/*
 * Draws the buttons that act on a whole transfer and connects them to the actions it is given. The
 * mode decides what is offered: a cart can be cleared or drafted, a saved transfer can't, and both
 * can be transferred. The component starts no work itself, and the screen tells it when the
 * transfer is busy or has nothing to act on.
 */
import { StyleSheet } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { isPrinterChosen } from '@/output/printer/printSettings';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { IconButton } from '@/widgets/IconButton';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { transferText } from './transferTexts';
import type { useTransferActions } from './useTransferActions';

interface TransferFooterProps {
  /**
   * Taken from the hook's return type, so renaming or removing an action there causes a type error
   * here.
   */
  actions: ReturnType<typeof useTransferActions>;
  isSaved: boolean;
  isBusy: boolean;
  /**
   * The screen sets this while the transfer has no lines, or while they are not available yet.
   */
  disabled: boolean;
}

/** The actions for the whole transfer. */
export const TransferFooter = ({ actions, isSaved, isBusy, disabled }: TransferFooterProps) => {
  const texts = useTexts();
  // With this flag the first button prints, for carts and saved transfers alike. Without it the
  // same button opens a PDF and appears only for a saved transfer.
  const prints = isOn(flags.app_bt_printer);
  // Affects only the icon. The button stays enabled without a chosen printer.
  const hasPrinter = useStored(isPrinterChosen);
  // These actions save or empty the transfer, so they are disabled while it is being sent.
  const isLocked = disabled || isBusy;
  return (
    <ScreenFooter style={styles.foot}>
      {(prints || isSaved) && (
        <IconButton
          iconType="MaterialCommunityIcons"
          name={prints ? (hasPrinter ? 'printer' : 'printer-alert') : 'file-pdf-box'}
          aria-label={transferText(prints ? 'print' : 'pdf')}
          size={26}
          width={TOUCH}
          color={shade.accent}
          disabled={isLocked}
          onClick={prints ? actions.print : actions.openPdf}
          style={isLocked && styles.idle}
        />
      )}
      {!isSaved && (
        <Button
          kind="danger"
          text={texts.clear}
          disabled={isLocked}
          onPress={actions.clear}
          style={styles.button}
        />
      )}
      {!isSaved && (
        <Button
          kind="secondary"
          text={texts.draft}
          disabled={isLocked}
          onPress={actions.draft}
          style={styles.button}
        />
      )}
      <Button
        text={texts.transfer.toUpperCase()}
        busy={isBusy}
        disabled={disabled}
        onPress={actions.transfer}
        style={styles.main}
      />
    </ScreenFooter>
  );
};

const styles = StyleSheet.create({
  foot: {
    flexDirection: 'row',
    gap: space.s,
    padding: space.s,
    backgroundColor: shade.paper,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  idle: { opacity: 0.5 },
  button: { paddingHorizontal: space.s },
  main: { flex: 1, paddingHorizontal: space.s },
});
