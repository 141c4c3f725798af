import type { TFunction } from 'i18next';

import { usePresenceStore } from '@/data/running/presence-store';
import { claimDevice, reportPresence } from '@/shell/push-device';

import { describeDevice } from './describe-device';
import { ensureChannels } from './push-channels';
import { currentPermission, requestPermission } from './push-permission';

export const announcePresence = () => reportPresence(usePresenceStore.getState().chatId);

/**
 * Has the user's notifications sent to this device. After a failure, the client tries again when the user comes back to the
 * app.
 */
export async function enablePush(t: TFunction, locale: string): Promise<'granted' | 'denied'> {
  await ensureChannels(t);
  const permission = (await currentPermission()) === 'granted' ? 'granted' : await requestPermission();
  const device = permission === 'granted' ? await describeDevice(locale) : undefined;
  if (device && (await claimDevice(device))) await announcePresence();
  return permission;
}
