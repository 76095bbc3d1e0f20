import type { Position } from './location';

/** Opens addresses in other apps. Returns whether that is possible. */

export const canOpenLink = async (address: string): Promise<boolean> =>
  /^(https?|tel|mailto):/i.test(address);

export const openLink = async (address: string): Promise<boolean> => {
  if (/^(tel|mailto):/i.test(address)) {
    window.location.href = address;
    return true;
  }
  if (!/^https?:/i.test(address)) return false;
  window.open(address, '_blank', 'noopener');
  return true;
};

/** Pages can't open the browser's settings. */
export const openPhoneSettings = async (): Promise<void> => {};

export const callNumber = (number: string): Promise<boolean> =>
  openLink(`tel:${encodeURIComponent(number.trim())}`);

/** Shows a place by its address, or by its position and name. */
export const openMap = (name: string, position?: Position): Promise<boolean> => {
  const place = position ? `${position.latitude},${position.longitude}` : name;
  return openLink(`https://www.google.com/maps/search/?api=1&query=${encodeURIComponent(place)}`);
};

/** Browsers don't open links with the app's own scheme. */
export const watchAppLinks =
  (_report: (address: string) => void): (() => void) =>
  () => {};
