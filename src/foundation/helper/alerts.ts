import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { askUser } from '@/platform/dialogs';

/** Questions to the user, each answered by exactly one button. */

const APP_TITLE = 'VTv2';

interface AlertButton<Answer> {
  text: string;
  answer: Answer;
  /** Red for what deletes or clears. */
  style?: 'cancel' | 'destructive';
}

export const customAlert = <const Answer>(
  message: string,
  buttons: readonly AlertButton<Answer>[],
  title = APP_TITLE,
): Promise<Answer> =>
  askUser({
    look: 'alert',
    title,
    message,
    closesOutside: false,
    buttons: buttons.map(({ text, answer, style }) => ({ text, answer, role: style })),
  });

interface YesAndNo {
  readonly yes: string;
  readonly no: string;
}

/** Whether the user says yes. */
export const askToConfirm = (
  question: string,
  { yes, no }: YesAndNo,
  title?: string,
  style?: 'destructive',
): Promise<boolean> =>
  customAlert<boolean>(
    question,
    [
      { text: no, answer: false, style: 'cancel' },
      { text: yes, answer: true, style },
    ],
    title,
  );

/** Whether it is meant to be deleted or cleared; the question names what goes. */
export const askToRemove = (question: string, answers: YesAndNo, title?: string): Promise<boolean> =>
  askToConfirm(question, answers, title, 'destructive');

export const showAlert = (message: string): Promise<void> =>
  customAlert(message, [{ text: 'OKAY', answer: undefined }]);

/** Whether the user chose to retry. */
export const alertWithAction = (message: string, retryLabel = 'RETRY'): Promise<boolean> =>
  askToConfirm(message, { yes: retryLabel, no: 'CANCEL' });

/** Which button was pressed, by its place: callers put "yes" first as often as second. */
export const alertWithCustomButton = (
  message: string,
  firstLabel: string,
  secondLabel: string,
): Promise<'first' | 'second'> =>
  customAlert<'first' | 'second'>(message, [
    { text: firstLabel, answer: 'first', style: 'cancel' },
    { text: secondLabel, answer: 'second' },
  ]);

/** `YES` for the first button, `NO` for the second. */
export const DialogBox = (message: string, firstLabel: string, secondLabel: string): Promise<YesNo> =>
  customAlert<YesNo>(message, [
    { text: firstLabel, answer: YES },
    { text: secondLabel, answer: NO },
  ]);

/** The option chosen from a list that slides up; null when the user cancels. */
export const chooseOption = <Option extends { readonly text: string }>(
  title: string,
  options: readonly Option[],
  cancelLabel = 'CANCEL',
): Promise<Option | null> =>
  askUser<Option | null>({
    look: 'sheet',
    title,
    message: '',
    closesOutside: true,
    buttons: [
      ...options.map((option) => ({ text: option.text, answer: option })),
      { text: cancelLabel, answer: null, role: 'cancel' },
    ],
  });

const DONT_KILL = "If the download process is still on going, please don't kill the app.";

const tellOfDownload = (title: string, message: string): Promise<void> =>
  customAlert(`\n${message}\n\n${DONT_KILL}`, [{ text: 'OK', answer: undefined }], title);

export const downloadFailedAlert = (): Promise<void> =>
  tellOfDownload(
    'Downloading product info failed.',
    'You can download again from setting page and consider connecting to WiFi.',
  );

export const downloadingLargeBatch = (table: string, count: number): Promise<void> =>
  tellOfDownload('Please wait...', `Downloading large batch of ${table} data (${count} records).`);
