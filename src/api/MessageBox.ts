/*
 * Shows a message as a dialog or as a passing notice, depending on its kind, and returns a promise
 * for its end.
 */
import { notify, tell } from '@/foundation/messages';
import { currentNotices, watchNotices } from '@/foundation/state/notices';
import { device } from '@/platform/device';

/**
 * Waits until no notice except "bad" ones is left, so a different notice that is still showing
 * delays the promise too.
 */
const areNoticesGone = (): Promise<void> =>
  new Promise((resolve) => {
    const stop = watchNotices(() => {
      if (currentNotices().some(({ tone }) => tone !== 'bad')) return;
      stop();
      resolve();
    });
  });

/** Short messages. Unknown kinds are shown as information. */
export const MessageBox = {
  danger: 'danger',
  warning: 'warning',
  success: 'success',
  info: 'info',
  /** Resolves after the message was dismissed. */
  show: (message: string, kind: string): Promise<void> => {
    if (kind === 'danger' || kind === 'warning') return tell(message, kind);
    notify(message, { tone: kind === 'success' ? 'good' : 'info' });
    return areNoticesGone();
  },
  theme: (): 'dark' | 'light' => (device.os === 'ios' ? device.theme() : 'light'),
} as const;
