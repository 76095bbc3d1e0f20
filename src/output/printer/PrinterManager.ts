import { printer } from '@/platform/printer';

/** Separate from the other printing code, which is loaded on demand. */
export const PrinterManager = { cancelScan: printer.stopSearch };
