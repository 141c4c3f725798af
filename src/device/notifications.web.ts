import type { ShownNotification, NotificationPermission } from './notifications';

type Listener = (notification: ShownNotification) => void;

/** What the system of a device holds and does. */
interface Tray {
  permission: NotificationPermission;
  pushToken?: string;
  shown: ShownNotification[];
  lastTapped?: ShownNotification;
  receive: (data: unknown) => unknown;
  tap: Listener;
}

declare global {
  /** A test may put its beginnings here before the client starts. */
  var notificationTray: Partial<Tray> | undefined;
}

const tapListeners = new Set<Listener>();

/** No push message reaches a page, so this tray stands in for the system's: what it is told, the client hears. */
const tray: Tray = {
  permission: 'denied',
  shown: [],
  ...globalThis.notificationTray,
  receive: () => {},
  tap: (notification) => {
    tray.lastTapped = notification;
    tapListeners.forEach((listener) => listener(notification));
  },
};
globalThis.notificationTray = tray;

export const receiveQuietly = () => {};
export const setNotificationChannel = async () => {};
export const getNotificationPermission = async () => tray.permission;
export async function askNotificationPermission() {
  if (tray.permission === 'undetermined') tray.permission = 'granted';
  return tray.permission;
}
export const dropPushToken = async () => {};
export const getPushToken = async () => tray.pushToken;
export const getShownNotifications = async () => tray.shown;
export const removeNotification = async (id: string) => {
  tray.shown = tray.shown.filter((notification) => notification.id !== id);
};
export const removeAllNotifications = async () => {
  tray.shown = [];
};
export const getLastTapped = () => tray.lastTapped;
export function onNotificationTapped(listener: Listener) {
  tapListeners.add(listener);
  return () => void tapListeners.delete(listener);
}
export const onPushMessage = (listener: Tray['receive']) => {
  tray.receive = listener;
};
