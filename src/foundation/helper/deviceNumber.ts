import { deviceId } from '@/platform/deviceId';

/**
 * Stands for this device in its document numbers until the back office gives it a number: a letter and
 * nine digits, always the same.
 */
export const deviceNumber = (): string => {
  const id = deviceId();
  const digits = String(Number.parseInt(id.slice(0, 12), 16) % 1e9).padStart(9, '0');
  return `${'BCDEFGHI'[Number.parseInt(id.slice(12, 13), 16) % 8]}${digits}`;
};
