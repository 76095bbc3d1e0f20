import { newWatchers } from './newWatchers';

/** A queue of dialogs. The host in `widgets/dialogs` shows the first one and returns its answer. */

export type DialogLook = 'alert' | 'sheet' | 'danger' | 'warning';

interface DialogButton {
  text: string;
  /**
   * If the dialog can be dismissed, a tap outside or the back key counts as `cancel`. `destructive` buttons
   * are red.
   */
  role?: 'cancel' | 'destructive';
  /** Marks the current value in a list of choices. */
  isCurrent?: boolean;
}

interface DialogText {
  look: DialogLook;
  title: string;
  message: string;
  /** Whether a tap outside or the back key closes it. */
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

/** Resolves with the answer of the pressed button. */
export const askUser = <Answer>(request: DialogRequest<Answer>): Promise<Answer> =>
  new Promise((resolve) => {
    const settle = (button: number) => {
      const pressed = request.buttons[button];
      if (pressed) resolve(pressed.answer);
    };
    lastId += 1;
    const dialog = { ...request, id: lastId };
    // If several requests fail at once, one message is enough.
    const same = waiting.find((other) => isSameMessage(other.dialog, dialog));
    if (same) same.settle.push(settle);
    else waiting.push({ dialog, settle: [settle] });
    tellWatchers();
  });

export const currentDialog = (): Dialog | undefined => waiting[0]?.dialog;

/** Closes the dialog. Does nothing if it is closed already, for example after a double tap. */
export const answerDialog = (id: number, button: number): void => {
  const [first] = waiting;
  if (first?.dialog.id !== id || !first.dialog.buttons[button]) return;
  waiting.shift();
  for (const settle of first.settle) settle(button);
  tellWatchers();
};

export const watchDialogs = watch;
