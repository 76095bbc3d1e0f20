import { deviceId } from '@/platform/deviceId';

/**
 * Identifies this device in document numbers until the back office assigns a number. It consists of a letter
 * and nine digits and never changes.
 */
export const deviceNumber = (): string => {
  const id = deviceId();
  const digits = String(Number.parseInt(id.slice(0, 12), 16) % 1e9).padStart(9, '0');
  return `${'BCDEFGHI'[Number.parseInt(id.slice(12, 13), 16) % 8]}${digits}`;
};
