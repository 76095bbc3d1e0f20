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
  /** The sender's extra fields. */
  additionalData: Readonly<Record<string, unknown>>;
}

const toMessage = ({ request: { content } }: Notification): PushMessage => ({
  title: content.title ?? '',
  body: content.body ?? '',
  additionalData: content.data ?? {},
});

// Messages that arrive while the app is open are shown like any other.
setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});

/**
 * The id under which the push service knows this device; asks the user for permission when needed.
 * Empty without an application id, permission or connection.
 */
export const readPlayerId = async (applicationId: string): Promise<string> => {
  if (!applicationId) return '';
  try {
    if (Platform.OS === 'android') {
      // Android 13 asks for permission only once there is a channel.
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

/** Messages that arrive while the app is open. Returns the way to stop. */
export const watchReceivedMessages = (report: (message: PushMessage) => void): (() => void) => {
  const subscription = addNotificationReceivedListener((notification) => report(toMessage(notification)));
  return () => subscription.remove();
};

/** Messages that the user taps. Returns the way to stop. */
export const watchOpenedMessages = (report: (message: PushMessage) => void): (() => void) => {
  const subscription = addNotificationResponseReceivedListener(({ notification }) =>
    report(toMessage(notification)),
  );
  return () => subscription.remove();
};
