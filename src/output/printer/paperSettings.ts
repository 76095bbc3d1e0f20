import { ZEBRA_PRINTER } from '@/foundation/constants/labels';
import { paperSizes } from '@/foundation/constants/lists';
import { device } from '@/platform/device';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** The paper of plain text receipts, stored per device for all users. */

export const NARROWEST = 20;
export const WIDEST = 120;

const lettersOn = (characters: { readonly default: number; readonly ios?: number }): number =>
  (device.os === 'ios' ? characters.ios : undefined) ?? characters.default;

/** Letters per line. The default is for narrow paper. */
export const textWidth = (): number => readPreference('paperLetters') ?? (device.os === 'ios' ? 32 : 42);

export const storeTextWidth = (letters: number): void => storePreference('paperLetters', letters);

/** Returns the stored settings. The defaults, for wide paper, are stored as well. */
export const openPaperSettings = () => {
  const [size, letters] = [readPreference('paper') ?? '80mm', readPreference('paperLetters') ?? 48];
  storePreference('paper', size);
  storeTextWidth(letters);
  return { size, letters };
};

/** Returns the number of letters per line. */
export const choosePaper = (size: string): number => {
  const letters = lettersOn(paperSizes.find((paper) => paper.size === size)?.characters ?? { default: 48 });
  storePreference('paper', size);
  storeTextWidth(letters);
  return letters;
};

export const isLabelPrinter = (size: string): boolean => size === ZEBRA_PRINTER;
