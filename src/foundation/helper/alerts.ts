import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { askUser } from '@/platform/dialogs';
import { ownTexts } from '../texts/ownTexts';

/** Questions to the user, each answered by exactly one button. */

const APP_TITLE = 'VTv2';

/** Buttons for which the caller has no words of his own, and what is said of large downloads. */
export const alertText = ownTexts({
  en: {
    okay: 'OKAY',
    cancel: 'CANCEL',
    retry: 'RETRY',
    dont_kill: "If the download process is still on going, please don't kill the app.",
    failed: 'Downloading product info failed.',
    again: 'You can download again from setting page and consider connecting to WiFi.',
    wait: 'Please wait...',
    large: 'Downloading large batch of @table data (@count records).',
  },
  zh: {
    okay: '好的',
    cancel: '取消',
    retry: '重试',
    dont_kill: '如果下载仍在进行，请不要关闭应用。',
    failed: '产品资料下载失败。',
    again: '您可以在设置页面重新下载，建议连接 WiFi。',
    wait: '请稍候…',
    large: '正在下载大量 @table 数据（@count 条记录）。',
  },
});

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
  customAlert(message, [{ text: alertText('okay'), answer: undefined }]);

/** Whether the user chose to retry. */
export const alertWithAction = (message: string, retryLabel = alertText('retry')): Promise<boolean> =>
  askToConfirm(message, { yes: retryLabel, no: alertText('cancel') });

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
  cancelLabel = alertText('cancel'),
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

const tellOfDownload = (title: string, message: string): Promise<void> =>
  customAlert(`\n${message}\n\n${alertText('dont_kill')}`, [{ text: 'OK', answer: undefined }], title);

export const downloadFailedAlert = (): Promise<void> =>
  tellOfDownload(alertText('failed'), alertText('again'));

export const downloadingLargeBatch = (table: string, count: number): Promise<void> =>
  tellOfDownload(alertText('wait'), alertText('large', { table, count: String(count) }));
