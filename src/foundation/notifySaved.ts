import { flush } from '@/platform/sqlite';
import { notify, tell } from './messages';
import { fullDeviceText } from './texts/fullDevice';

/**
 * Waits until the data is stored permanently, then shows the message. On a full device, tells the user what
 * to do instead.
 */
export const notifySaved = async (text: string): Promise<void> => {
  try {
    await flush();
  } catch {
    return tell(fullDeviceText('full'), 'danger');
  }
  notify(text);
};
