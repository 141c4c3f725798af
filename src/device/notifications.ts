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
  // The data are in another place if the push service has drawn the notification, and not the app.
  const message = trigger && 'remoteMessage' in trigger ? trigger.remoteMessage : undefined;
  return { id: identifier, sentAt: date, data: { ...message?.data, ...content.data } };
}

const toPermission = ({ granted, canAskAgain }: NotificationPermissionsStatus): NotificationPermission =>
  granted ? 'granted' : canAskAgain ? 'undetermined' : 'denied';

/**
 * Puts a notification that arrives while the user is in the app into the system's list, without a sound or a banner, if it
 * has a text.
 */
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

/**
 * Has the push service forget this device. Whatever a server still sends does not arrive then, even if the server could not
 * be told.
 */
export const dropPushToken = () => (leaving = unregisterForNotificationsAsync().catch(() => {}));

/**
 * Gives the token by which the push service finds this device. From then on, the system also starts the client's script when
 * a message comes.
 */
export async function getPushToken(): Promise<unknown> {
  // The former user's token is being deleted, and the next user must not get it.
  await leaving;
  await registerTaskAsync(MESSAGE_TASK).catch(() => {});
  return (await getDevicePushTokenAsync()).data;
}

/**
 * Calls the listener for every message that the system does not show by itself, also while the app is closed. Call this while
 * the script loads, because nothing else runs when the app is closed.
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
