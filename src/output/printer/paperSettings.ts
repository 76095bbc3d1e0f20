import { ZEBRA_PRINTER } from '@/foundation/constants/labels';
import { paperSizes } from '@/foundation/constants/lists';
import { device } from '@/platform/device';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** The paper of plain receipts, kept on the phone for everybody. */

export const NARROWEST = 20;
export const WIDEST = 120;

const lettersOn = (characters: { readonly default: number; readonly ios?: number }): number =>
  (device.os === 'ios' ? characters.ios : undefined) ?? characters.default;

/** Letters on a line; a phone that was never set up has narrow paper. */
export const textWidth = (): number => readPreference('paperLetters') ?? (device.os === 'ios' ? 32 : 42);

export const storeTextWidth = (letters: number): void => storePreference('paperLetters', letters);

/** What is set, or else wide paper, which is stored then. */
export const openPaperSettings = () => {
  const [size, letters] = [readPreference('paper') ?? '80mm', readPreference('paperLetters') ?? 48];
  storePreference('paper', size);
  storeTextWidth(letters);
  return { size, letters };
};

/** Answers the letters that fit on a line of it. */
export const choosePaper = (size: string): number => {
  const letters = lettersOn(paperSizes.find((paper) => paper.size === size)?.characters ?? { default: 48 });
  storePreference('paper', size);
  storeTextWidth(letters);
  return letters;
};

export const isLabelPrinter = (size: string): boolean => size === ZEBRA_PRINTER;
