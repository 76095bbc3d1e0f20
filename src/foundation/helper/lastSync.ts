import { shownDate } from './dateTexts';
import { readDate } from './readDate';

const HOUR = 3_600_000;

/** When data were last downloaded; people know it an hour ahead of what is noted. */
export const lastSyncText = (noted: string): string =>
  shownDate(new Date(readDate(noted, 'local').getTime() + HOUR));
