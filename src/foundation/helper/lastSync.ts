import { shownDate } from './dateTexts';
import { readDate } from './readDate';

const HOUR = 3_600_000;

/** Time of the last download, one hour later than stored. */
export const lastSyncText = (noted: string): string =>
  shownDate(new Date(readDate(noted, 'local').getTime() + HOUR));
