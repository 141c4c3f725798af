import type { TFunction } from 'i18next';

import { showAlert } from '@/device/alert';
import { shareLink } from '@/device/share-link';

/** Lets the user share an invitation link. It is no failure if they don't. */
export async function offerLink(url: string, t: TFunction) {
  const outcome = await shareLink(url).catch(() => undefined);
  if (outcome === 'copied') showAlert(t('account.copied'), url);
}
