import type { PushMessage } from './push';

/** No messages reach a browser. */
export const readPlayerId = async (_applicationId: string): Promise<string> => '';

/** Messages that arrive while the app is open. */
export const watchReceivedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};

/** Messages that the user taps. */
export const watchOpenedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};
