/*
 * Simulates the push service for one start of the app. The app registers listeners and calls
 * `initialize`, which gives a new phone its id after a delay. Messages enter through
 * `push.receive`, wait by their id, and reach `push.shown` once the app displays them.
 */
import type { Device } from '../device';
import type { Foreign } from '../world';

type Listener = (event: Foreign) => void;

/** Simulates `react-native-onesignal`. The push service registers a new phone a moment after the start. */
export const pushModule = (device: Device) => {
  const { push } = device;
  let isInitialized = false;
  const listeners: Record<string, Listener> = {};
  // Holds one listener per event: a later one replaces the earlier, and `remove` deletes whichever
  // is registered by then.
  const listen = (event: string) => (listener: Listener) => {
    listeners[event] = listener;
    return { remove: () => delete listeners[event] };
  };
  const need = (): void => {
    if (!isInitialized && device.os === 'android') device.fault("The app ends: Must call 'initWithContext'");
  };
  // Both the check and the value are evaluated at the call, so an answer reflects the device's
  // current state.
  const answer = (value: () => unknown) => async () => {
    need();
    return value();
  };

  const waiting = new Map<string, Foreign>();
  // The message waits even if no listener is registered yet.
  push.receive = (message) => {
    waiting.set(message.notificationId, message);
    listeners.received?.(message);
  };

  return {
    onPermissionChanged: listen('permission'),
    onSubscriptionChanged: listen('subscription'),
    onUserStateChanged: listen('user'),
    onNotificationWillDisplay: listen('received'),
    onNotificationClicked: listen('opened'),
    onInAppMessageClicked: listen('messageClicked'),
    onInAppMessageWillDisplay: listen('messageWillDisplay'),
    onInAppMessageDidDisplay: listen('messageDidDisplay'),
    onInAppMessageWillDismiss: listen('messageWillDismiss'),
    onInAppMessageDidDismiss: listen('messageDidDismiss'),
    initialize: (applicationId: string) => {
      isInitialized = true;
      // A phone that already has an id keeps it, and its listener hears nothing.
      if (push.id) return;
      // Until this runs, `getPushSubscriptionId` gives null, so the app has to wait for the event.
      setTimeout(() => {
        push.id = `${applicationId}/${device.folder}`;
        listeners.subscription?.({ previous: { optedIn: true }, current: { id: push.id, optedIn: true } });
      }, 100);
    },
    addPermissionObserver: need,
    addPushSubscriptionObserver: need,
    addNotificationClickListener: need,
    addNotificationForegroundLifecycleListener: need,
    hasNotificationPermission: answer(() => !device.refused.has('notifications')),
    requestNotificationPermission: answer(() => !device.refused.has('notifications')),
    getPushSubscriptionId: answer(() => push.id || null),
    getPushSubscriptionToken: answer(() => null),
    getOptedIn: answer(() => true),
    displayNotification: (id: string) => {
      // `delete` is true just once per waiting message, so displaying it twice shows it once, and
      // unknown ids do nothing.
      if (waiting.delete(id)) push.shown.push(id);
    },
  };
};
