import { messageOf } from '@/platform/messageOf';

/** Why a company's data is missing or unreadable. */
export type FileTrouble =
  /** The file is corrupt. */
  | 'damaged'
  /** Written by a newer version of the app. */
  | 'newer'
  /** The file is gone although somebody has logged in to it, for example when the browser freed space. */
  | 'lost';

type Listener = (file: string, trouble: FileTrouble) => unknown;

const listeners = new Set<Listener>();
const told = new Map<string, FileTrouble>();

let telling: Promise<unknown> = Promise.resolve();

const pass = (listener: Listener, file: string, trouble: FileTrouble): void => {
  telling = Promise.all([telling, listener(file, trouble)]);
};

/** Calls the listener once per file, also for earlier problems. Returns a function that removes it. */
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

/** Resolves when all listeners are done, that is, when the user has closed the messages. */
export const troubleRead = async (): Promise<void> => {
  await telling;
};

/** Reports errors that won't go away by themselves; others, such as a full disk, are ignored. */
export const tellIfLasting = (file: string, error: unknown): void => {
  const reason = messageOf(error);
  if (/malformed|not a database/i.test(reason)) tellTrouble(file, 'damaged');
  if (/newer than/.test(reason)) tellTrouble(file, 'newer');
};
