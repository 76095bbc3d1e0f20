import { flush } from '@/platform/sqlite';
import { notify, tell } from './messages';
import { ownTexts } from './texts/ownTexts';

const own = ownTexts({
  en: {
    notKept:
      'This device is full: what you saved is lost when Ventora is closed. Keep it open, free up space, then press “Try again”. Or transfer it now.',
  },
  zh: {
    notKept:
      '此设备空间已满：关闭 Ventora 后，您保存的内容会丢失。请保持打开，释放空间，然后按“重试”；或立即传输。',
  },
});

/**
 * Waits until the data is stored permanently, then shows the message. On a full device, tells the user what
 * to do instead.
 */
export const notifySaved = async (text: string): Promise<void> => {
  try {
    await flush();
  } catch {
    return tell(own('notKept'), 'danger');
  }
  notify(text);
};
