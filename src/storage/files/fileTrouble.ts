import { messageOf } from '@/platform/messageOf';

/** Why a company's data are not what the user expects. */
export type FileTrouble =
  /** It can't be read any more, as after a fault of the device's storage. */
  | 'damaged'
  /** A newer version of the app has written it. */
  | 'newer'
  /** It is gone, as when a browser needs space, though somebody works with it here. */
  | 'lost';

type Listener = (file: string, trouble: FileTrouble) => unknown;

const listeners = new Set<Listener>();
const told = new Map<string, FileTrouble>();

let telling: Promise<unknown> = Promise.resolve();

const pass = (listener: Listener, file: string, trouble: FileTrouble): void => {
  telling = Promise.all([telling, listener(file, trouble)]);
};

/** Calls the listener once for each file, until the answer is called. */
export const onFileTrouble = (listener: Listener): (() => void) => {
  listeners.add(listener);
  for (const [file, trouble] of told) pass(listener, file, trouble);
  return () => listeners.delete(listener);
};

export const tellTrouble = (file: string, trouble: FileTrouble): void => {
  if (told.has(file)) return;
  told.set(file, trouble);
  for (const listener of listeners) pass(listener, file, trouble);
};

/** Resolves when the user has read what there is to tell. */
export const troubleRead = async (): Promise<void> => {
  await telling;
};

/** Passes on why a file can't be used when it stays so; other failures pass, such as a full device. */
export const tellIfLasting = (file: string, error: unknown): void => {
  const reason = messageOf(error);
  if (/malformed|not a database/i.test(reason)) tellTrouble(file, 'damaged');
  if (/newer than/.test(reason)) tellTrouble(file, 'newer');
};
