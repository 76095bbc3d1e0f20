import { PRINTER_PAGESIZE, PRINTER_SPACE } from '@/foundation/constants/keys';
import { ZEBRA_PRINTER } from '@/foundation/constants/labels';
import { paperSizes } from '@/foundation/constants/lists';
import { device } from '@/platform/device';
import { deviceStore } from '@/platform/deviceStore';

/** The paper of plain receipts, kept on the phone for everybody. */

export const NARROWEST = 20;
export const WIDEST = 120;

const lettersOn = (characters: { readonly default: number; readonly ios?: number }): number =>
  (device.os === 'ios' ? characters.ios : undefined) ?? characters.default;

/** Letters on a line; a phone that was never set up has narrow paper. */
export const textWidth = (): number =>
  Number.parseInt(deviceStore.get(PRINTER_SPACE) ?? '', 10) || (device.os === 'ios' ? 32 : 42);

export const storeTextWidth = (letters: number): void => deviceStore.set(PRINTER_SPACE, String(letters));

const storedOr = (key: string, otherwise: string): string => {
  const stored = deviceStore.get(key);
  if (stored) return stored;
  deviceStore.set(key, otherwise);
  return otherwise;
};

/** What is set, or else wide paper, which is stored then. */
export const openPaperSettings = () => ({
  size: storedOr(PRINTER_PAGESIZE, '80mm'),
  letters: Number.parseInt(storedOr(PRINTER_SPACE, '48'), 10),
});

/** Answers the letters that fit on a line of it. */
export const choosePaper = (size: string): number => {
  const letters = lettersOn(paperSizes.find((paper) => paper.size === size)?.characters ?? { default: 48 });
  deviceStore.set(PRINTER_PAGESIZE, size);
  storeTextWidth(letters);
  return letters;
};

export const isLabelPrinter = (size: string): boolean => size === ZEBRA_PRINTER;
