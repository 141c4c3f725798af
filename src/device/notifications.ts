import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  AndroidImportance,
  AndroidNotificationVisibility,
  dismissNotificationAsync,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  getPresentedNotificationsAsync,
  type Notification,
  type NotificationPermissionsStatus,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';

export interface INotification {
  /** One that took another's place in the system's list has the same. */
  id: string;
  /** In milliseconds since the epoch. */
  sentAt: number;
  data: object;
}

/** "undetermined" while the system can still ask the user. */
export type NotificationPermission = 'granted' | 'undetermined' | 'denied';

type Listener = (notification: INotification) => void;

function toNotification({ date, request: { identifier, content, trigger } }: Notification): INotification {
  // Who drew the notification, the app or the push service, decides where its data are.
  const message = trigger && 'remoteMessage' in trigger ? trigger.remoteMessage : undefined;
  return { id: identifier, sentAt: date, data: { ...message?.data, ...content.data } };
}

const toPermission = ({ granted, canAskAgain }: NotificationPermissionsStatus): NotificationPermission =>
  granted ? 'granted' : canAskAgain ? 'undetermined' : 'denied';

/** What arrives while the user is in the app goes to the system's list without a word. */
export const receiveQuietly = () =>
  setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: false,
      shouldShowList: true,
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

/** Where the push service finds this device. */
export const getPushToken = async (): Promise<unknown> => (await getDevicePushTokenAsync()).data;

export const getShownNotifications = async () => (await getPresentedNotificationsAsync()).map(toNotification);

export const removeNotification = dismissNotificationAsync;

/** The notification that the user tapped last, also before the app ran. */
export function getLastTapped(): INotification | undefined {
  const response = getLastNotificationResponse();
  return response ? toNotification(response.notification) : undefined;
}

export function onNotificationTapped(listener: Listener) {
  const subscription = addNotificationResponseReceivedListener(({ notification }) =>
    listener(toNotification(notification)),
  );
  return () => subscription.remove();
}

export function onNotificationReceived(listener: Listener) {
  const subscription = addNotificationReceivedListener((notification) => listener(toNotification(notification)));
  return () => subscription.remove();
}
