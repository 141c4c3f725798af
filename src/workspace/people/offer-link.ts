import type { TFunction } from 'i18next';

import { showAlert } from '@/device/alert';
import { shareLink } from '@/device/share-link';

/** Gives the user an invitation link to pass on. To leave the offer is no failure. */
export async function offerLink(url: string, t: TFunction) {
  const outcome = await shareLink(url).catch(() => undefined);
  if (outcome === 'copied') showAlert(t('account.copied'), url);
}
