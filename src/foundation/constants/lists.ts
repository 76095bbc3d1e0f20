import { PRINTER_55MM, PRINTER_80MM, PRINTER_110MM } from './labels';

/** Fixed choices in display order. */

/** One to five stars for a visit's service. */
export const SERVICE_RATINGS = ['Terrible', 'Bad', 'Good', 'Wow', 'Amazing'] as const;

/** Thermal paper sizes with their characters per line; pass `characters` to `Platform.select`. */
export const paperSizes = [
  { size: PRINTER_80MM, characters: { default: 48 } },
  { size: PRINTER_55MM, characters: { ios: 32, default: 42 } },
  { size: PRINTER_110MM, characters: { default: 68 } },
] as const;
