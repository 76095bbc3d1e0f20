import { useEffect, useRef, useState } from 'react';
import { YES } from '@/foundation/constants/values';
import { BTPermission } from '@/foundation/helper/permissions';
import { device } from '@/platform/device';
import { type PrinterDevice, PrinterError } from '@/platform/printerLink';
import { report } from '@/platform/report';
import { PrinterManager } from './PrinterManager';
import { troubleText } from './printerTexts';

interface Search {
  readonly printers: readonly PrinterDevice[];
  readonly isSearching: boolean;
  /** Why the search or the last connection failed. */
  readonly trouble: string;
  /** Another search can't help. */
  readonly isUnsupported: boolean;
  /** The address of the printer that is being connected. */
  readonly connecting: string;
  readonly connected: string;
}

const NOTHING: Search = {
  printers: [],
  isSearching: true,
  trouble: '',
  isUnsupported: false,
  connecting: '',
  connected: '',
};

/** Searches for printers while the list is open, and connects to the one that is tapped. */
export const usePrinterSearch = (onConnect: () => void) => {
  const [state, setState] = useState(NOTHING);
  const isShown = useRef(true);
  const change = (changed: Partial<Search>) => {
    if (isShown.current) setState((before) => ({ ...before, ...changed }));
  };

  const search = async () => {
    change({ isSearching: true, trouble: '' });
    try {
      if ((await BTPermission()) !== YES) throw new PrinterError('refused');
      const { BluetoothPrinter } = await import('./printing');
      const printers = await BluetoothPrinter.findDevices((found) => change({ printers: found }));
      change({ printers, trouble: printers.length === 0 ? troubleText(new PrinterError('none')) : '' });
    } catch (error) {
      report(error, 'looking for printers');
      const isUnsupported = error instanceof PrinterError && error.trouble === 'unsupported';
      change({ trouble: troubleText(error), isUnsupported });
    }
    change({ isSearching: false });
  };

  const connect = async ({ address }: PrinterDevice) => {
    change({ connecting: address, connected: '', trouble: '' });
    try {
      const { BluetoothPrinter, demo } = await import('./printing');
      await BluetoothPrinter.connect(address);
      change({ connected: address, connecting: '' });
      onConnect();
      // iPhones have no resolution to calibrate, so they print a test line.
      await (device.os === 'ios' ? BluetoothPrinter.printTest(address) : demo());
    } catch (error) {
      report(error, 'connecting to a printer');
      change({ connecting: '', trouble: troubleText(error) });
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the list opens
  useEffect(() => {
    isShown.current = true;
    search();
    return () => {
      isShown.current = false;
      PrinterManager.cancelScan();
    };
  }, []);

  return { ...state, search, connect };
};
