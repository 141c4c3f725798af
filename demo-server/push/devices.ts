import { clearPushPresenceRoute } from '@/api/push/clear-push-presence';
import { registerPushDeviceRoute } from '@/api/push/register-push-device';
import { pushPresenceRoute } from '@/api/push/report-push-presence';
import { unregisterPushDeviceRoute } from '@/api/push/unregister-push-device';

import { answer } from '../router';

/** The demo server sends no push messages, so it only checks what it is told. */
export const pushAnswers = [
  answer(registerPushDeviceRoute, () => {}),
  answer(unregisterPushDeviceRoute, () => {}),
  answer(pushPresenceRoute, () => {}),
  answer(clearPushPresenceRoute, () => {}),
];
