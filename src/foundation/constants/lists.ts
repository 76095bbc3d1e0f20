import { PRINTER_55MM, PRINTER_80MM, PRINTER_110MM } from './labels';

/** Fixed choices, in the order in which they are offered. */

/** What one to five stars say of a visit's service. */
export const SERVICE_RATINGS = ['Terrible', 'Bad', 'Good', 'Wow', 'Amazing'] as const;

/** Thermal paper with the characters that fit on a line; hand `characters` to `Platform.select`. */
export const paperSizes = [
  { size: PRINTER_80MM, characters: { default: 48 } },
  { size: PRINTER_55MM, characters: { ios: 32, default: 42 } },
  { size: PRINTER_110MM, characters: { default: 68 } },
] as const;
