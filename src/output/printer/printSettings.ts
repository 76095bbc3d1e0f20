import { NOT_EXIST } from '@/foundation/constants/values';
import { device } from '@/platform/device';
import { readPreference } from '@/storage/access/userPreferences';
import { textWidth } from './paperSettings';

/** The salesperson's printer and its paper. */

/** In mm. `reach` is the printable width. */
export const PAPERS = [
  { size: 55, characters: 30, reach: 48 },
  { size: 80, characters: 48, reach: 72 },
  { size: 110, characters: 69, reach: 104 },
] as const;

/** In dots per inch. */
export const RESOLUTIONS = [190, 205, 203] as const;

export const paperOf = (size: number | undefined) => PAPERS.find((paper) => paper.size === size) ?? PAPERS[0];

export const getPageSize = (): number => paperOf(readPreference('paperWidth')).size;

/** iPhones have a separate setting, since they print plain text. */
export const getCharactersCount = (): number =>
  device.os === 'ios' ? textWidth() : paperOf(getPageSize()).characters;

export const getDash = (): string => '-'.repeat(getCharactersCount());

export const getDpi = (): number => {
  const dpi = readPreference('printerDpi') ?? 0;
  return dpi > 0 ? dpi : RESOLUTIONS[0];
};

/** "-1" when there is none. */
export const storedPrinter = (): string => readPreference('printer') || NOT_EXIST;

export const isPrinterChosen = (): boolean => storedPrinter() !== NOT_EXIST;
