import {
  type NotificationClickEvent,
  type NotificationWillDisplayEvent,
  OneSignal,
  type OSNotification,
} from 'react-native-onesignal';
import { report } from './report';

export interface PushMessage {
  title: string;
  body: string;
  additionalData: Readonly<Record<string, unknown>>;
}

export interface PushListeners {
  /** A message arrived while the app is open. */
  readonly received: (message: PushMessage) => void;
  /** The user tapped a message. */
  readonly opened: (message: PushMessage) => void;
  /** The push service knows this device by this id, which it may have assigned at an earlier start. */
  readonly identified: (id: string, isNew: boolean) => void;
}

const toMessage = ({ title, body, additionalData }: OSNotification): PushMessage => ({
  title: title ?? '',
  body: body ?? '',
  additionalData: { ...additionalData },
});

/** Connects to the push service and asks for permission. Returns whether this device can get messages. */
export const connectPush = (applicationId: string, listeners: PushListeners): boolean => {
  if (!applicationId) return false;
  const { Notifications, User } = OneSignal;
  // Android ends the app if anything else is called first.
  OneSignal.initialize(applicationId);
  Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) =>
    listeners.received(toMessage(event.getNotification())),
  );
  Notifications.addEventListener('click', ({ notification }: NotificationClickEvent) =>
    listeners.opened(toMessage(notification)),
  );
  User.pushSubscription.addEventListener('change', ({ previous, current }) => {
    if (current.id) listeners.identified(current.id, current.id !== previous.id);
  });
  User.pushSubscription
    .getIdAsync()
    .then((id) => id && listeners.identified(id, false))
    .catch((error) => report(error, 'reading the push id'));
  Notifications.requestPermission(false).catch((error) => report(error, 'asking for push messages'));
  return true;
};
