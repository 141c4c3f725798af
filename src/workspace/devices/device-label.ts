import type { TFunction } from 'i18next';

import type { IUserSessionDevice, IUserSessionLoginMethod } from '@/api/session/user-session';
import type { IconName } from '@/ui/icons/icon-names';

/** What a user calls a device. */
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

/** A newer server may know ways to sign in that have no name here. */
export const loginMethodLabel = (method: IUserSessionLoginMethod | undefined, t: TFunction) =>
  method && t(`devices.method.${method}`, { defaultValue: method });
