import { isCancel } from 'axios';

import { showAlert } from '@/device/alert';

import { explainError } from './explain-error';
import { i18n } from './i18n/i18n';
import { useSessionStore } from './session/session-store';

/**
 * Whether the user who made the request has signed out by now, which cancels all calls. Nobody else is interested in the
 * failure.
 */
const isOfFormerUser = (error: unknown) => isCancel(error) || useSessionStore.getState().status === 'signedOut';

/** Shows a title, and below it the reason why something did not work that the user asked for. */
export function tellFailure(title: string, error: unknown) {
  if (isOfFormerUser(error)) return;
  const reason = explainError(error);
  // If the server gives no reason, the explanation is the same sentence as the title. It is not shown twice.
  showAlert(title, reason === title ? undefined : reason);
}

/** Shows the reason of a failure below a title that fits every failure. */
export const alertFailure = (error: unknown) => tellFailure(i18n.t('common.error'), error);
