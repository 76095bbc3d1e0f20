import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getExpoPushTokenAsync,
  type Notification,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { report } from './report';

export interface PushMessage {
  title: string;
  body: string;
  additionalData: Readonly<Record<string, unknown>>;
}

const toMessage = ({ request: { content } }: Notification): PushMessage => ({
  title: content.title ?? '',
  body: content.body ?? '',
  additionalData: content.data ?? {},
});

// Also show messages while the app is open.
setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});

/**
 * Returns the device's id for the push service and asks for permission if needed. Returns "" without an
 * application id, permission or connection.
 */
export const readPlayerId = async (applicationId: string): Promise<string> => {
  if (!applicationId) return '';
  try {
    if (Platform.OS === 'android') {
      // Android 13 asks for permission only if a channel exists.
      await setNotificationChannelAsync('default', { name: 'VTv2', importance: AndroidImportance.HIGH });
    }
    const { granted } = await requestPermissionsAsync();
    if (!granted) return '';
    return (await getExpoPushTokenAsync({ projectId: applicationId })).data;
  } catch (error) {
    report(error, 'push messages');
    return '';
  }
};

/** Reports messages that arrive while the app is open. Returns a function that stops watching. */
export const watchReceivedMessages = (report: (message: PushMessage) => void): (() => void) => {
  const subscription = addNotificationReceivedListener((notification) => report(toMessage(notification)));
  return () => subscription.remove();
};

/** Reports messages that the user taps. Returns a function that stops watching. */
export const watchOpenedMessages = (report: (message: PushMessage) => void): (() => void) => {
  const subscription = addNotificationResponseReceivedListener(({ notification }) =>
    report(toMessage(notification)),
  );
  return () => subscription.remove();
};
