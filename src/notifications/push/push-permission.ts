import { askNotificationPermission, getNotificationPermission } from '@/device/notifications';
import { usePrefs } from '@/shell/prefs';

export const currentPermission = getNotificationPermission;

/** Whether the client should offer notifications before the system asks for the permission. */
export const shouldPrime = async () =>
  !usePrefs.getState().pushPrimed && (await currentPermission()) === 'undetermined';

export const dismissPrime = () => usePrefs.getState().markPushPrimed();

export async function requestPermission(): Promise<'granted' | 'denied'> {
  dismissPrime();
  return (await askNotificationPermission()) === 'granted' ? 'granted' : 'denied';
}
