/*
 * Shows the windows for signing, printing and the printer connection, each behind an "Open"
 * button. `withOpenButton` holds the flag and passes it with `close` to the function here, which
 * maps both to the prop names of the window.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { OrderPDFsetting } from '@/output/contentSwitches/OrderPDFsetting';
import { BluetoothStatusModal } from '@/output/printer/BluetoothStatusModal';
import { BTSetting } from '@/output/printer/BTSetting';
import { PrinterPaperSetup } from '@/output/printer/PrinterPaperSetup';
import { Signature } from '@/output/signature/Signature';
import type { Samples } from '../Gallery';
import { withOpenButton } from '../withOpenButton';

/**
 * Saving a signature only closes the window, as `close` ignores what it is given. The language is
 * read at each drawing, so it is the one set by the gallery's start and not the one at import.
 */
export const printing: Samples = {
  Signature: withOpenButton((isOpen, close) => (
    <Signature
      open={isOpen}
      language={currentLanguage.language()}
      showRating
      onClose={close}
      onSave={close}
    />
  )),
  OrderPDFsetting: withOpenButton((isOpen, close) => (
    <OrderPDFsetting willModalOpen={isOpen} lang={currentLanguage.language()} onBackClick={close} />
  )),
  BTSetting: withOpenButton((isOpen, close) => (
    <BTSetting willModalOpen={isOpen} lang={currentLanguage.language()} onClose={close} />
  )),
  PrinterPaperSetup: withOpenButton((isOpen, close) => (
    <PrinterPaperSetup open={isOpen} language={currentLanguage.language()} onClose={close} />
  )),
  BluetoothStatusModal: withOpenButton((isOpen, close) => (
    <BluetoothStatusModal btShowStatus={isOpen} btMessage="Connecting to printer..." onClose={close} />
  )),
};
