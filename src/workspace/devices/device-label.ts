import type { TFunction } from 'i18next';

import type { IUserSessionDevice, IUserSessionLoginMethod } from '@/api/session/user-session';
import type { IconName } from '@/ui/icons/icon-names';

/** The name of a device for the user, such as the browser and the system. */
export function deviceLabel({ client = '', browser, os }: IUserSessionDevice, t: TFunction): string {
  const [kind, version] = client.split('/');
  if (kind === 'mobile') return os ? t('devices.mobileAppOn', { version, os }) : t('devices.mobileApp', { version });
  if (browser && os) return t('devices.deviceName', { browser, os });
  return browser || os || t('devices.unknownDevice');
}

const ICONS: Record<IUserSessionDevice['type'], IconName> = {
  desktop: 'desktop',
  mobile: 'phone',
  tablet: 'tablet',
  unknown: 'globe',
};

export const deviceIcon = ({ type }: IUserSessionDevice): IconName => ICONS[type] ?? 'globe';

/** The name of a way to sign in. A newer server may send one that has no name here, which is then shown as it is. */
export const loginMethodLabel = (method: IUserSessionLoginMethod | undefined, t: TFunction) =>
  method && t(`devices.method.${method}`, { defaultValue: method });
