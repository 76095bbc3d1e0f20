import { printer } from '@/platform/printer';

/** Apart from the rest of printing, which loads late. */
export const PrinterManager = { cancelScan: printer.stopSearch };
