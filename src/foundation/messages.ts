import { askUser } from '@/platform/dialogs';
import { type Notice, showNotice } from './state/notices';
import { ownTexts } from './texts/ownTexts';

/**
 * Messages to the user. `ask` and `choose` wait for an answer, `tell` stays until it is closed, and `notify`
 * doesn't block the screen.
 */

const APP_TITLE = 'VTv2';

/** Default button labels. */
export const buttonText = ownTexts({
  en: { okay: 'OKAY', cancel: 'CANCEL', retry: 'RETRY' },
  zh: { okay: '好的', cancel: '取消', retry: '重试' },
});

export interface PossibleAnswer<Answer> {
  text: string;
  answer: Answer;
  /** `destructive` buttons are red. */
  style?: 'cancel' | 'destructive';
}

/** Resolves with the answer of the pressed button. */
export const askWhich = <const Answer>(
  question: string,
  answers: readonly PossibleAnswer<Answer>[],
  title = APP_TITLE,
): Promise<Answer> =>
  askUser({
    look: 'alert',
    title,
    message: question,
    closesOutside: false,
    buttons: answers.map(({ text, answer, style }) => ({ text, answer, role: style })),
  });

interface YesAndNo {
  readonly yes: string;
  readonly no: string;
}

/** Resolves with true if the user presses "yes". */
export const ask = (
  question: string,
  { yes, no }: YesAndNo,
  title?: string,
  style?: 'destructive',
): Promise<boolean> =>
  askWhich<boolean>(
    question,
    [
      { text: no, answer: false, style: 'cancel' },
      { text: yes, answer: true, style },
    ],
    title,
  );

/** Like `ask`, for deleting or clearing something. The question must say what. */
export const askToRemove = (question: string, answers: YesAndNo, title?: string): Promise<boolean> =>
  ask(question, answers, title, 'destructive');

interface Choice {
  readonly text: string;
  /** Marks the current option. */
  readonly isCurrent?: boolean;
}

/** Shows a list of options from the bottom. Resolves with the chosen one, or null if the user cancels. */
export const choose = <Option extends Choice>(
  title: string,
  options: readonly Option[],
  cancelLabel = buttonText('cancel'),
): Promise<Option | null> =>
  askUser<Option | null>({
    look: 'sheet',
    title,
    message: '',
    closesOutside: true,
    buttons: [
      ...options.map((option) => ({ text: option.text, isCurrent: option.isCurrent, answer: option })),
      { text: cancelLabel, answer: null, role: 'cancel' },
    ],
  });

/** `plain` shows a title instead of an icon. */
export type MessageKind = 'plain' | 'warning' | 'danger';

/** For what the user must know before continuing. Resolves when the message is closed. */
export const tell = (message: string, kind: MessageKind = 'plain', title = APP_TITLE): Promise<void> =>
  askUser({
    look: kind === 'plain' ? 'alert' : kind,
    title: kind === 'plain' ? title : '',
    message,
    closesOutside: kind !== 'plain',
    buttons: [{ text: buttonText('okay'), role: 'cancel', answer: undefined }],
  });

/** Explains a failure, and calls `again` if the user wants to retry. */
export const offerToRetry = async <Result>(
  failure: string,
  again: () => Promise<Result>,
): Promise<Result | undefined> => {
  const isWanted = await askUser<boolean>({
    look: 'danger',
    title: '',
    message: failure,
    closesOutside: true,
    buttons: [
      { text: buttonText('cancel'), role: 'cancel', answer: false },
      { text: buttonText('retry'), answer: true },
    ],
  });
  return isWanted ? again() : undefined;
};

/** Tells the user what is missing, then opens the screen where they can enter it. */
export const tellMissing = async (message: string, open: () => unknown): Promise<void> => {
  await tell(message, 'warning');
  await open();
};

/**
 * Shows a card above the footer, for success messages and background events. It closes after four seconds,
 * with a button after eight, and with the tone `bad` only when the user closes it.
 */
export const notify = (text: string, details: Omit<Partial<Notice>, 'text'> = {}): void =>
  showNotice({ tone: 'good', ...details, text });
