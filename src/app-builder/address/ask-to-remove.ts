import { askBeforeLoss } from '@/shell/ask-before';
import { i18n } from '@/shell/i18n/i18n';

/** Asks the user whether the app may lose this domain. */
export function askToRemove(domain: string, step: () => unknown) {
  const title = i18n.t('app.removeDomain');
  askBeforeLoss(title, i18n.t('app.removeDomainConfirm', { domain }), title, step);
}
