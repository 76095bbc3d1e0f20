/*
 * Shows the printer setup dialog whenever `setupSlot` holds a request, and tells the requester on
 * closing whether a printer was connected meanwhile.
 */
import { lazy, Suspense, useRef } from 'react';
import { useTexts } from '@/widgets/useTexts';
import { setupSlot } from './printerSetup';

const BTSetting = lazy(async () => ({ default: (await import('./BTSetting')).BTSetting }));

/** Shows the list of printers to whoever needs one. Mounted once, beside the screens. */
export const PrinterSetupHost = () => {
  const texts = useTexts();
  const setup = setupSlot.useContent();
  // Set back to false after each close, so that one success doesn't count for the next request.
  const isConnected = useRef(false);
  if (!setup) return null;
  return (
    <Suspense>
      <BTSetting
        willModalOpen
        lang={texts}
        onConnect={() => {
          isConnected.current = true;
        }}
        onClose={() => {
          setup.finish(isConnected.current);
          isConnected.current = false;
        }}
      />
    </Suspense>
  );
};
