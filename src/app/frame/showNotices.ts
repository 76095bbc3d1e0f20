import { watchWork } from '@/server/watchWork';
import { asNumber, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { NotificationView } from './NotificationView';

/** In ms; `undefined` if the notification doesn't close by itself. */
const closingTime = (notice: ServerRecord): number | undefined => {
  const { enable, interval } = Object(notice.auto_close ?? {});
  return asNumber(enable) === 1 ? asNumber(interval) || 5000 : undefined;
};

/**
 * Shows notifications from `checkForNotice` one after the other, unless the user has changed since the
 * request. `perform` is called with the action of the pressed button.
 */
export const showNotices = async (
  asked: Promise<unknown>,
  perform: (action: string) => void,
): Promise<void> => {
  const isStillAtWork = watchWork();
  for (const entry of recordsOf(await asked)) {
    if (!isStillAtWork()) return;
    const notice = Object.values(entry)[0] as ServerRecord | undefined;
    if (!notice) continue;
    const time = closingTime(notice);
    const timer = time && setTimeout(NotificationView.dismiss, time);
    await NotificationView.show(notice, String(notice.cancelable), ({ action }) => perform(action));
    clearTimeout(timer);
  }
};
