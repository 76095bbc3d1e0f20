import { deviceStore } from './deviceStore';
import { messageOf } from './messageOf';

/** What went wrong lately, for whoever is asked for help. Nothing secret belongs in here. */

const KEPT = 200;
const STORED_AS = 'problems';

/** Those of the last start are worth reading too: many people close the app first and call then. */
const storedLines = (): string[] => (deviceStore.get(STORED_AS) ?? '').split('\n').filter(Boolean);

let lines: string[] | undefined;

/** Logs a failure that nobody else hears of: `report(error, 'saving a document')`. */
export const report = (error: unknown, what: string): void => {
  console.warn(`[VTv2] ${what}`, error);
  try {
    const line = `${new Date().toISOString()} ${what}: ${messageOf(error)}`.replace(/\s+/g, ' ');
    lines = [...(lines ?? storedLines()), line].slice(-KEPT);
    deviceStore.set(STORED_AS, lines.join('\n'));
  } catch {
    // A full device still has them until the app ends.
  }
};

/** Oldest first. */
export const reportedLines = (): readonly string[] => {
  lines ??= storedLines();
  return lines;
};
