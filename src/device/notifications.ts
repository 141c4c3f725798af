import {
  addNotificationResponseReceivedListener,
  AndroidImportance,
  AndroidNotificationVisibility,
  dismissAllNotificationsAsync,
  dismissNotificationAsync,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  getPresentedNotificationsAsync,
  type Notification,
  type NotificationPermissionsStatus,
  type NotificationTaskPayload,
  registerTaskAsync,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';

export interface ShownNotification {
  /**
   * One that took another's place in the system's list has the same. The system draws those that come while the app is closed,
   * and keeps nothing of their data; what they are about stands in here (see modules/push-tags).
   */
  id: string;
  /** In milliseconds since the epoch. */
  sentAt: number;
  data: object;
}

/** "undetermined" while the system can still ask the user. */
export type NotificationPermission = 'granted' | 'undetermined' | 'denied';

const MESSAGE_TASK = 'push-message';

function toNotification({ date, request: { identifier, content, trigger } }: Notification): ShownNotification {
  // Who drew the notification, the app or the push service, decides where its data are.
  const message = trigger && 'remoteMessage' in trigger ? trigger.remoteMessage : undefined;
  return { id: identifier, sentAt: date, data: { ...message?.data, ...content.data } };
}

const toPermission = ({ granted, canAskAgain }: NotificationPermissionsStatus): NotificationPermission =>
  granted ? 'granted' : canAskAgain ? 'undetermined' : 'denied';

/** What arrives while the user is in the app goes to the system's list without a word, if there is anything to read. */
export const receiveQuietly = () =>
  setNotificationHandler({
    handleNotification: async ({ request: { content } }) => ({
      shouldShowBanner: false,
      shouldShowList: Boolean(content.title || content.body),
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  });

/** Creates or renames a channel, by which the user may switch notifications off. The lock screen hides their text. */
export const setNotificationChannel = (id: string, name: string, importance: 'max' | 'default') =>
  setNotificationChannelAsync(id, {
    name,
    importance: importance === 'max' ? AndroidImportance.MAX : AndroidImportance.DEFAULT,
    lockscreenVisibility: AndroidNotificationVisibility.PRIVATE,
  });

export const getNotificationPermission = async () => toPermission(await getPermissionsAsync());

export const askNotificationPermission = async () => toPermission(await requestPermissionsAsync());

let leaving: Promise<unknown> = Promise.resolve();

/** The push service forgets this device: nothing arrives that a server still sends, whether it could be told or not. */
export const dropPushToken = () => (leaving = unregisterForNotificationsAsync().catch(() => {}));

/** Where the push service finds this device. From now on the system also starts the client's script for a message. */
export async function getPushToken(): Promise<unknown> {
  // The next account must not get the token that is on its way out.
  await leaving;
  await registerTaskAsync(MESSAGE_TASK).catch(() => {});
  return (await getDevicePushTokenAsync()).data;
}

/**
 * Hears of every message that the system does not draw itself, also while the app is closed. For use while the script loads:
 * it is all that runs then.
 */
export const onPushMessage = (listener: (data: unknown) => Promise<unknown>) =>
  defineTask<NotificationTaskPayload>(MESSAGE_TASK, async ({ data }) => {
    if ('data' in data) await listener(data.data);
  });

export const getShownNotifications = async () => (await getPresentedNotificationsAsync()).map(toNotification);

export const removeNotification = dismissNotificationAsync;

export const removeAllNotifications = dismissAllNotificationsAsync;

/** The notification that the user tapped last, also before the app ran. */
export function getLastTapped(): ShownNotification | undefined {
  const response = getLastNotificationResponse();
  return response ? toNotification(response.notification) : undefined;
}

export function onNotificationTapped(listener: (notification: ShownNotification) => void) {
  const subscription = addNotificationResponseReceivedListener(({ notification }) =>
    listener(toNotification(notification)),
  );
  return () => subscription.remove();
}
