/*
 * Lays out a row with the note on the left and icon buttons after it. Flags, the document's
 * restrictions and the platform decide which buttons appear. On iOS one button opens a choice of
 * search, sort and sequence; elsewhere sort and sequence have their own buttons, and onSearch is
 * not used here. The work behind a button belongs to the parent's handlers.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { choose, tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { isPrinterChosen } from '@/output/printer/printSettings';
import { device } from '@/platform/device';
import { useStored } from '@/storage/useStored';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { cartText } from './cartTexts';

export interface Tools {
  onSearch: () => void;
  onSort: () => void;
  onSequence: () => void;
  onExtras: () => void;
  onPrint: () => void;
  onDelivery: () => void;
}

interface CartToolsProps extends Tools {
  note: string | null;
  /**
   * Names of the modules to hide. With an empty list, the flags and the platform alone decide.
   */
  restrictions: readonly string[];
}

/**
 * Takes the place of onDelivery while app_delivery_status is off, so that the button still answers
 * a press.
 */
const tellOfDelivery = ({ zavivudodo, zavivudodo_msg }: Texts): void => {
  tell(zavivudodo_msg, 'plain', zavivudodo);
};

/**
 * The button shows only an icon, so the label is what a screen reader has to announce.
 */
const Tool = ({ name, label, onClick }: { name: IconName; label: string; onClick: () => void }) => (
  <IconButton name={name} aria-label={label} size={24} width={TOUCH} color={shade.quiet} onClick={onClick} />
);

/** The delivery note, and the tools for the lines and the document. */
export const CartTools = ({
  note,
  restrictions,
  onSearch,
  onSort,
  onSequence,
  onExtras,
  onPrint,
  onDelivery,
}: CartToolsProps) => {
  const texts = useTexts();
  // Counts as no printer while the stored value is undefined.
  const hasPrinter = useStored(isPrinterChosen) ?? false;
  // PDFs don't need a printer.
  const isReady = hasPrinter || isOn(flags.app_bt_printer_type);
  const allows = (module: string): boolean => !restrictions.includes(module);

  /** On iPhones the header has no room for the search. */
  const openLineTools = async () => {
    // Each choice carries its own handler, so the chosen entry can be run directly, without
    // comparing texts.
    const ways = [
      { text: texts.search, open: onSearch },
      { text: cartText('sort'), open: onSort },
      { text: cartText('line_order'), open: onSequence },
    ];
    // If the choice resolves with nothing, no handler runs.
    (await choose('', ways))?.open();
  };

  // A missing printer changes only the icon of the print button; a press still reaches onPrint,
  // which has to deal with that case.
  return (
    <View style={styles.row}>
      <PlainText numberOfLines={2} style={styles.note}>
        {note}
      </PlainText>
      {isOn(flags.app_bt_printer) && (
        <Tool name={isReady ? 'print' : 'print-disabled'} label={cartText('print')} onClick={onPrint} />
      )}
      {device.os === 'ios' ? (
        allows('sorting_module') && <Tool name="bolt" label={cartText('sort')} onClick={openLineTools} />
      ) : (
        <>
          {allows('sequence_module') && (
            <Tool name="format-list-numbered" label={cartText('line_order')} onClick={onSequence} />
          )}
          {allows('sorting_module') && <Tool name="sort" label={cartText('sort')} onClick={onSort} />}
        </>
      )}
      {allows('delivery_module') && (
        <Tool
          name="local-shipping"
          label={cartText('delivery')}
          onClick={() => (isOn(flags.app_delivery_status) ? onDelivery() : tellOfDelivery(texts))}
        />
      )}
      <Tool name="post-add" label={texts.add_on} onClick={onExtras} />
    </View>
  );
};

/**
 * The note takes the width that the buttons leave, which keeps them at the right edge however
 * short the note is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH, marginRight: -12 },
  note: { ...type.small, flex: 1, color: shade.quiet },
});
