import { messageOf } from './messageOf';

/** Whether storing failed because there is no space left. */
export const isDeviceFull = (error: unknown): boolean =>
  /disk is full|exceeded the quota/i.test(messageOf(error));
