import { deviceStore } from './deviceStore';
import type { PushMessage } from './push';

const BROWSER_ID = '@browserId';

const randomId = (): string =>
  [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/**
 * No messages reach a browser, yet the back office registers, numbers and locks devices by this id:
 * a browser makes its own and keeps it.
 */
export const readPlayerId = async (_applicationId: string): Promise<string> => {
  const known = deviceStore.get(BROWSER_ID);
  if (known) return known;
  const made = randomId();
  deviceStore.set(BROWSER_ID, made);
  return made;
};

/** Messages that arrive while the app is open. */
export const watchReceivedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};

/** Messages that the user taps. */
export const watchOpenedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};
