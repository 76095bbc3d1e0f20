import { messageOf } from './helper/messageOf';

/** What went wrong lately, for whoever is asked for help. Nothing secret belongs in here. */

const KEPT = 200;
const lines: string[] = [];

/** Logs a failure that nobody else hears of: `report(error, 'saving a document')`. */
export const report = (error: unknown, what: string): void => {
  lines.push(`${new Date().toISOString()} ${what}: ${messageOf(error)}`);
  if (lines.length > KEPT) lines.shift();
  console.warn(`[VTv2] ${what}`, error);
};

/** Oldest first. */
export const reportedLines = (): readonly string[] => lines;
