import type { PushMessage } from './push';

/** Browsers don't receive push messages. */
export const readPlayerId = async (_applicationId: string): Promise<string> => '';

export const watchReceivedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};

export const watchOpenedMessages =
  (_report: (message: PushMessage) => void): (() => void) =>
  () => {};
