import { PushManager } from '@/app/push/PushManager';

export { timeout } from '@/server/reachability';

/** Resolves when the screen has been drawn. */
export const renderUI = (): Promise<void> => new Promise((resolve) => requestAnimationFrame(() => resolve()));

/** The id by which the push service and the back office know this device. */
export const getPermissionSubscriptionState = async (): Promise<{ readonly userId: string }> => ({
  userId: await PushManager.playerId(),
});
