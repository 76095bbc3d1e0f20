import { currentLanguage } from '@/foundation/state/currentLanguage';
import { OrderPDFsetting } from '@/output/contentSwitches/OrderPDFsetting';
import { BluetoothStatusModal } from '@/output/printer/BluetoothStatusModal';
import { BTSetting } from '@/output/printer/BTSetting';
import { PrinterPaperSetup } from '@/output/printer/PrinterPaperSetup';
import { Signature } from '@/output/signature/Signature';
import type { Samples } from '../Gallery';
import { opened } from '../opened';

export const printing: Samples = {
  Signature: opened((isOpen, close) => (
    <Signature
      open={isOpen}
      language={currentLanguage.language()}
      showRating
      onClose={close}
      onSave={close}
    />
  )),
  OrderPDFsetting: opened((isOpen, close) => (
    <OrderPDFsetting willModalOpen={isOpen} lang={currentLanguage.language()} onBackClick={close} />
  )),
  BTSetting: opened((isOpen, close) => (
    <BTSetting willModalOpen={isOpen} lang={currentLanguage.language()} onClose={close} />
  )),
  PrinterPaperSetup: opened((isOpen, close) => (
    <PrinterPaperSetup open={isOpen} language={currentLanguage.language()} onClose={close} />
  )),
  BluetoothStatusModal: opened((isOpen, close) => (
    <BluetoothStatusModal btShowStatus={isOpen} btMessage="Connecting to printer..." onClose={close} />
  )),
};
