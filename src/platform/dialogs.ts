/**
 * What the app asks or tells the user, first come, first shown. The host in `widgets/dialogs` draws
 * the first one and answers it; anybody may ask.
 */

export type DialogLook = 'alert' | 'sheet' | 'danger' | 'warning' | 'success' | 'info' | 'plain';

export interface DialogButton {
  text: string;
  role?: 'cancel';
}

export interface DialogRequest {
  look: DialogLook;
  title: string;
  message: string;
  buttons: readonly DialogButton[];
  /** The button that a tap outside or the back key presses; without it only a button closes. */
  wayOut?: number;
}

export interface Dialog extends DialogRequest {
  id: number;
}

interface Waiting {
  dialog: Dialog;
  answer: Promise<number>;
  settle: (button: number) => void;
}

const waiting: Waiting[] = [];
const watchers = new Set<() => void>();
let lastId = 0;

const tellWatchers = (): void => {
  for (const watcher of [...watchers]) watcher();
};

const isSameMessage = (one: DialogRequest, other: DialogRequest): boolean =>
  one.buttons.length === 1 &&
  other.buttons.length === 1 &&
  one.look === other.look &&
  one.title === other.title &&
  one.message === other.message;

/** Resolves with the index of the button pressed. */
export const askUser = (request: DialogRequest): Promise<number> => {
  // Ten requests that fail together say so once.
  const same = waiting.find(({ dialog }) => isSameMessage(dialog, request));
  if (same) return same.answer;
  let settle: (button: number) => void = () => {};
  const answer = new Promise<number>((resolve) => {
    settle = resolve;
  });
  lastId += 1;
  waiting.push({ dialog: { ...request, id: lastId }, answer, settle });
  tellWatchers();
  return answer;
};

export const currentDialog = (): Dialog | undefined => waiting[0]?.dialog;

/** Closes the dialog; an answer to one that is closed already, as by a second tap, does nothing. */
export const answerDialog = (id: number, button: number): void => {
  const [first] = waiting;
  if (first?.dialog.id !== id) return;
  waiting.shift();
  first.settle(button);
  tellWatchers();
};

export const watchDialogs = (watcher: () => void): (() => void) => {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
};
