import type { TFunction } from 'i18next';

import { setNotificationChannel } from '@/device/notifications';

/** The server names these channels in its messages. */
export async function ensureChannels(t: TFunction) {
  await setNotificationChannel('agent_gate', t('push.channels.gate'), 'max');
  await setNotificationChannel('agent_result', t('push.channels.result'), 'default');
}
