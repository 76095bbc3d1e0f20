/*
 * Shows the printers that a Bluetooth search finds and connects to the one that is tapped.
 * `usePrinterSearch` holds the state of the search and the connection, and the list only displays
 * it and passes on taps. The list is mounted just while the modal is open, so each opening starts
 * with fresh state.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { PrinterDevice } from '@/platform/printerLink';
import { DataList } from '@/widgets/DataList';
import { EmptyState } from '@/widgets/EmptyState';
import { ListRow } from '@/widgets/ListRow';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';
import { printerText } from './printerTexts';
import { usePrinterSearch } from './usePrinterSearch';

interface BTSettingProps {
  willModalOpen: boolean;
  lang: Texts;
  onClose: () => void;
  /** Called after a successful connection to the chosen printer. */
  onConnect?: () => void;
  /** Offered where printing over Bluetooth is impossible. */
  sharePdf?: () => void;
}

/**
 * Only picks the icon and hides no device: "Thermal PRINTER" gets the printer icon, while a
 * printer whose name lacks the word gets the Bluetooth one.
 */
const iconOf = ({ name }: PrinterDevice): IconName => (/printer/i.test(name) ? 'print' : 'bluetooth');

const PrinterList = ({ lang, onClose, onConnect, sharePdf }: Omit<BTSettingProps, 'willModalOpen'>) => {
  // The callback is wrapped because `onConnect` is optional.
  const { printers, isSearching, trouble, isUnsupported, connecting, connected, search, connect } =
    usePrinterSearch(() => onConnect?.());
  const scan = { text: lang.scan, onPress: search };
  // Stays `undefined` without `sharePdf`; the empty list then offers no action where Bluetooth is
  // unsupported, since scanning again would not help there.
  const share = sharePdf && { text: printerText('share_pdf'), onPress: sharePdf };
  // Scanning is offered in one place at a time: in the top bar once there are printers, otherwise
  // in the empty state, and nowhere during a search. Trouble likewise appears above a filled list
  // or inside the empty state. Printers found so far stay visible while the search goes on. Rows
  // are matched by address, as names can be missing or alike.
  return (
    <ScreenModal
      open
      onClose={onClose}
      title={lang.bt_device_list}
      actions={
        isSearching ? (
          <ActivityIndicator color={shade.accent} style={styles.busy} />
        ) : (
          printers.length > 0 && <BarButton text={lang.scan.toUpperCase()} onPress={search} />
        )
      }
    >
      {trouble !== '' && printers.length > 0 && <PlainText style={styles.trouble}>{trouble}</PlainText>}
      {isSearching && printers.length === 0 ? (
        <View style={styles.searching}>
          <PlainText style={styles.message}>{printerText('searching')}</PlainText>
        </View>
      ) : printers.length === 0 ? (
        <EmptyState icon="bluetooth-disabled" text={trouble} action={isUnsupported ? share : scan} />
      ) : (
        <DataList
          rows={printers}
          keyOf={({ address }) => address}
          renderRow={(printer) => (
            <ListRow
              title={printer.name || printer.address}
              start={iconOf(printer)}
              selected={printer.address === connected}
              end={printer.address === connecting && <ActivityIndicator color={shade.accent} />}
              onPress={() => connect(printer)}
            />
          )}
        />
      )}
    </ScreenModal>
  );
};

/** A list of printers in range. The one that is tapped becomes the default. */
export const BTSetting = ({ willModalOpen, ...others }: BTSettingProps) =>
  willModalOpen ? <PrinterList {...others} /> : null;

const styles = StyleSheet.create({
  busy: { marginRight: space.m },
  searching: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  message: { ...type.body, color: shade.accent, textAlign: 'center' },
  trouble: { ...type.body, color: shade.danger, padding: space.m },
});
