import { newWatchers } from './newWatchers';

/**
 * What the app asks or tells the user, first come, first shown. The host in `widgets/dialogs` draws
 * the first one and answers it; anybody may ask.
 */

export type DialogLook = 'alert' | 'sheet' | 'danger' | 'warning';

interface DialogButton {
  text: string;
  /**
   * A tap outside and the back key press a `cancel` button, where they may close the dialog. A `destructive`
   * one is red.
   */
  role?: 'cancel' | 'destructive';
  /** What holds now, among choices. */
  isCurrent?: boolean;
}

interface DialogText {
  look: DialogLook;
  title: string;
  message: string;
  /** Whether anything but a button closes it. */
  closesOutside: boolean;
}

export interface DialogRequest<Answer> extends DialogText {
  buttons: readonly (DialogButton & { answer: Answer })[];
}

export interface Dialog extends DialogText {
  id: number;
  buttons: readonly DialogButton[];
}

interface Waiting {
  dialog: Dialog;
  settle: ((button: number) => void)[];
}

const waiting: Waiting[] = [];
const { watch, tellWatchers } = newWatchers();
let lastId = 0;

const isSameMessage = (one: Dialog, other: Dialog): boolean =>
  one.buttons.length === 1 &&
  other.buttons.length === 1 &&
  one.look === other.look &&
  one.title === other.title &&
  one.message === other.message;

/** Resolves with the answer of the button pressed. */
export const askUser = <Answer>(request: DialogRequest<Answer>): Promise<Answer> =>
  new Promise((resolve) => {
    const settle = (button: number) => {
      const pressed = request.buttons[button];
      if (pressed) resolve(pressed.answer);
    };
    lastId += 1;
    const dialog = { ...request, id: lastId };
    // Ten requests that fail together say so once.
    const same = waiting.find((other) => isSameMessage(other.dialog, dialog));
    if (same) same.settle.push(settle);
    else waiting.push({ dialog, settle: [settle] });
    tellWatchers();
  });

export const currentDialog = (): Dialog | undefined => waiting[0]?.dialog;

/** Closes the dialog; an answer to one that is closed already, as by a second tap, does nothing. */
export const answerDialog = (id: number, button: number): void => {
  const [first] = waiting;
  if (first?.dialog.id !== id || !first.dialog.buttons[button]) return;
  waiting.shift();
  for (const settle of first.settle) settle(button);
  tellWatchers();
};

export const watchDialogs = watch;
