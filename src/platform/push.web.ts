import type { PushListeners } from './push';

/** Browsers don't receive push messages. */
export const connectPush = (_applicationId: string, _listeners: PushListeners): boolean => false;
