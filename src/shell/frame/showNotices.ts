import { asNumber, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { NotificationView } from './NotificationView';

/** The time after which a notice closes by itself; nothing when it stays. */
const closingTime = (notice: ServerRecord): number | undefined => {
  const { enable, interval } = Object(notice.auto_close ?? {});
  return asNumber(enable) === 1 ? asNumber(interval) || 5000 : undefined;
};

/**
 * Shows the notices of a reply of `checkForNotice` one after the other. `perform` gets the action of a
 * button that is pressed.
 */
export const showNotices = async (reply: unknown, perform: (action: string) => void): Promise<void> => {
  for (const entry of recordsOf(reply)) {
    const notice = Object.values(entry)[0] as ServerRecord | undefined;
    if (!notice) continue;
    const time = closingTime(notice);
    const timer = time && setTimeout(NotificationView.dismiss, time);
    await NotificationView.show(notice, String(notice.cancelable), ({ action }) => perform(action));
    clearTimeout(timer);
  }
};
