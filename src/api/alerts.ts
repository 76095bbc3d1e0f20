/*
 * Shows messages and questions to the user and turns the pressed button into the answer its caller
 * expects. The functions with fixed buttons build on `ask`, which gives a yes or no, or on
 * `askWhich`, where each button carries its own answer. The two download messages share one layout
 * and take their words from the texts below.
 */
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { ask, askWhich, buttonText, tell } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';

const downloadText = ownTexts({
  en: {
    dont_kill: "If the download process is still on going, please don't kill the app.",
    failed: 'Downloading product info failed.',
    again: 'You can download again from setting page and consider connecting to WiFi.',
    wait: 'Please wait...',
    large: 'Downloading large batch of @table data (@count records).',
  },
  zh: {
    dont_kill: '如果下载仍在进行，请不要关闭应用。',
    failed: '产品资料下载失败。',
    again: '您可以在设置页面重新下载，建议连接 WiFi。',
    wait: '请稍候…',
    large: '正在下载大量 @table 数据（@count 条记录）。',
  },
});

/**
 * Callers pass their own buttons and get back the answer of the one pressed.
 */
export const customAlert = askWhich;

export const showAlert = (message: string): Promise<void> => tell(message);

/** Returns whether the user chose to retry. */
export const alertWithAction = (message: string, retryLabel = buttonText('retry')): Promise<boolean> =>
  ask(message, { yes: retryLabel, no: buttonText('cancel') });

/** Returns the position of the pressed button, because callers put "yes" in either place. */
export const alertWithCustomButton = async (
  message: string,
  firstLabel: string,
  secondLabel: string,
): Promise<'first' | 'second'> =>
  (await ask(message, { yes: secondLabel, no: firstLabel })) ? 'second' : 'first';

/** `YES` for the first button, `NO` for the second. */
export const DialogBox = (message: string, firstLabel: string, secondLabel: string): Promise<YesNo> =>
  askWhich<YesNo>(message, [
    { text: firstLabel, answer: YES },
    { text: secondLabel, answer: NO },
  ]);

/**
 * The reminder not to close the app follows each message. The only button answers undefined, so
 * there is nothing for the caller to evaluate.
 */
const tellOfDownload = (title: string, message: string): Promise<void> =>
  askWhich(`\n${message}\n\n${downloadText('dont_kill')}`, [{ text: 'OK', answer: undefined }], title);

/**
 * The failure is the title, and the advice to try again is the body.
 */
export const downloadFailedAlert = (): Promise<void> =>
  tellOfDownload(downloadText('failed'), downloadText('again'));

/**
 * A table "stock" with 1200 records reads "Downloading large batch of stock data (1200 records)."
 */
export const downloadingLargeBatch = (table: string, count: number): Promise<void> =>
  tellOfDownload(downloadText('wait'), downloadText('large', { table, count: String(count) }));
