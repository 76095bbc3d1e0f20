/*
 * Connects two slots, which other code fills, to the printer dialogs. Content in `setupSlot` opens
 * the printer list and is answered through its `finish`; text in `statusSlot` shows the progress
 * band until the slot is emptied.
 */
import { useRef } from 'react';
import { useTexts } from '@/widgets/useTexts';
import { BluetoothStatusModal } from './BluetoothStatusModal';
import { BTSetting } from './BTSetting';
import { setupSlot, statusSlot } from './printerSlots';

/** Shows the list of printers on request, and the printer's progress. Mounted once. */
export const PrinterHost = () => {
  const texts = useTexts();
  const setup = setupSlot.useContent();
  const status = statusSlot.useContent();
  // A ref, since nothing on screen depends on it; it is read when the list closes.
  const isConnected = useRef(false);
  return (
    <>
      <BluetoothStatusModal
        btShowStatus={status !== undefined}
        btMessage={status ?? ''}
        onClose={() => statusSlot.put(undefined)}
      />
      {setup && (
        <BTSetting
          willModalOpen
          lang={texts}
          onConnect={() => {
            isConnected.current = true;
          }}
          sharePdf={
            setup.sharePdf &&
            (() => {
              setup.finish(false);
              setup.sharePdf?.();
            })
          }
          onClose={() => {
            // Tells whoever asked whether a printer was connected while the list was open.
            setup.finish(isConnected.current);
            // This component outlives the list, so the next request must start from `false` again.
            isConnected.current = false;
          }}
        />
      )}
    </>
  );
};
