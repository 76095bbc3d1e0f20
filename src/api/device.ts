import { PushManager } from '@/app/push/PushManager';

export { timeout } from '@/server/reachability';

/** Resolves before the next frame is drawn. */
export const renderUI = (): Promise<void> => new Promise((resolve) => requestAnimationFrame(() => resolve()));

/** The id of this device for push messages. */
export const getPermissionSubscriptionState = async (): Promise<{ readonly userId: string }> => ({
  userId: await PushManager.playerId(),
});
