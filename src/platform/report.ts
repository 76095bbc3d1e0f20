import { deviceStore } from './deviceStore';
import { messageOf } from './messageOf';

/** A log of recent errors for support. It must not contain secrets. */

const KEPT = 200;
const STORED_AS = 'problems';

/** Includes errors from before the last restart, since many users restart the app before they call. */
const storedLines = (): string[] => (deviceStore.get(STORED_AS) ?? '').split('\n').filter(Boolean);

let lines: string[] | undefined;

/** Logs an error that isn't shown to the user: `report(error, 'saving a document')`. */
export const report = (error: unknown, what: string): void => {
  console.warn(`[VTv2] ${what}`, error);
  try {
    const line = `${new Date().toISOString()} ${what}: ${messageOf(error)}`.replace(/\s+/g, ' ');
    lines = [...(lines ?? storedLines()), line].slice(-KEPT);
    deviceStore.set(STORED_AS, lines.join('\n'));
  } catch {
    // On a full device, the log is only kept in memory.
  }
};

export const reportedLines = (): readonly string[] => {
  lines ??= storedLines();
  return lines;
};
