import { askUser } from '@/platform/dialogs';
import { type Notice, showNotice } from './state/notices';
import { ownTexts } from './texts/ownTexts';

/**
 * The ways to talk to the user. `ask` and `choose` wait for an answer, `tell` stays until it was read, and `notify`
 * leaves the screen usable.
 */

const APP_TITLE = 'VTv2';

/** Buttons for which the caller has no words of its own. */
export const buttonText = ownTexts({
  en: { okay: 'OKAY', cancel: 'CANCEL', retry: 'RETRY' },
  zh: { okay: '好的', cancel: '取消', retry: '重试' },
});

interface PossibleAnswer<Answer> {
  text: string;
  answer: Answer;
  /** `destructive` is red: it deletes or clears. */
  style?: 'cancel' | 'destructive';
}

/** Resolves with the answer whose button was pressed. */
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

/** Whether the user says yes. */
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

/** As `ask`, before something is deleted or cleared; the question names what. */
export const askToRemove = (question: string, answers: YesAndNo, title?: string): Promise<boolean> =>
  ask(question, answers, title, 'destructive');

interface Choice {
  readonly text: string;
  /** What holds now: it has a tick. */
  readonly isCurrent?: boolean;
}

/** The option chosen from a list that slides up; null when the user cancels. */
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

/** `plain` has a title in place of a sign. */
export type MessageKind = 'plain' | 'warning' | 'danger';

/** For what the user must know before going on. Resolves once it was read. */
export const tell = (message: string, kind: MessageKind = 'plain', title = APP_TITLE): Promise<void> =>
  askUser({
    look: kind === 'plain' ? 'alert' : kind,
    title: kind === 'plain' ? title : '',
    message,
    closesOutside: kind !== 'plain',
    buttons: [{ text: buttonText('okay'), role: 'cancel', answer: undefined }],
  });

/** Says what is missing, then opens the place where the user enters it. */
export const tellMissing = async (message: string, open: () => unknown): Promise<void> => {
  await tell(message, 'warning');
  await open();
};

/**
 * For good news, and for what happened in the background: a card above the footer. It closes after four seconds; with
 * the tone `bad` it stays until the user closes it.
 */
export const notify = (text: string, details: Omit<Partial<Notice>, 'text'> = {}): void =>
  showNotice({ tone: 'good', ...details, text });
