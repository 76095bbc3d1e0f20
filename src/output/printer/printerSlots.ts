import { hostSlot } from '@/widgets/host/hostSlot';

interface Setup {
  /** Whether a printer is connected by then. */
  readonly finish: (isConnected: boolean) => void;
}

export const setupSlot = hostSlot<Setup>();

/** What the printer is doing; the user may put it away. */
export const statusSlot = hostSlot<string>();

/** Opens the list of printers over whatever is shown. Resolves when it closes: whether a printer was chosen. */
export const openPrinterSetup = (): Promise<boolean> =>
  new Promise((resolve) =>
    setupSlot.put({
      finish: (isConnected) => {
        setupSlot.put(undefined);
        resolve(isConnected);
      },
    }),
  );
