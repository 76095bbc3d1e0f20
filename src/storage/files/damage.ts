import { messageOf } from '@/platform/messageOf';

/** Company files that can't be read any more, as after a fault of the device's storage. */

type Listener = (file: string) => void;

const listeners = new Set<Listener>();
const told = new Set<string>();

/** Calls the listener once for each file, until the answer is called. */
export const onDamage = (listener: Listener): (() => void) => {
  listeners.add(listener);
  for (const file of told) listener(file);
  return () => listeners.delete(listener);
};

/** Passes on the failure of a file when it is damage; others pass, such as a full device. */
export const tellIfDamaged = (file: string, error: unknown): void => {
  if (told.has(file) || !/malformed|not a database/i.test(messageOf(error))) return;
  told.add(file);
  for (const listener of listeners) listener(file);
};
