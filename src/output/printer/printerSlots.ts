import { hostSlot } from '@/widgets/host/hostSlot';

interface Setup {
  /** Offered where printing over Bluetooth is impossible. */
  readonly sharePdf?: () => unknown;
  /** `isConnected`: whether a printer was connected. */
  readonly finish: (isConnected: boolean) => void;
}

export const setupSlot = hostSlot<Setup>();

/** The printer's progress message. The user can dismiss it. */
export const statusSlot = hostSlot<string>();

/**
 * Opens the list of printers over the current screen. Resolves when it closes, with whether a printer was
 * connected.
 */
export const openPrinterSetup = (sharePdf?: () => unknown): Promise<boolean> =>
  new Promise((resolve) =>
    setupSlot.put({
      sharePdf,
      finish: (isConnected) => {
        setupSlot.put(undefined);
        resolve(isConnected);
      },
    }),
  );
