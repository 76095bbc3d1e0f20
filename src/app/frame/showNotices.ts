import { watchWork } from '@/server/watchWork';
import { asNumber, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { NotificationView } from './NotificationView';

/** The time after which a notice closes by itself; nothing when it stays. */
const closingTime = (notice: ServerRecord): number | undefined => {
  const { enable, interval } = Object(notice.auto_close ?? {});
  return asNumber(enable) === 1 ? asNumber(interval) || 5000 : undefined;
};

/**
 * Shows the notices that `checkForNotice` brings one after the other, to nobody but who was at work when they
 * were asked for. `perform` gets the action of a button that is pressed.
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
