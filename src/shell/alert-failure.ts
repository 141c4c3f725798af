import { isCancel } from 'axios';

import { showAlert } from '@/device/alert';

import { explainError } from './explain-error';
import { i18n } from './i18n/i18n';
import { useSessionStore } from './session/session-store';

/** Whoever asked for it is signed out by now, or somebody else is signed in: their calls were cancelled. */
const isOfFormerUser = (error: unknown) => isCancel(error) || useSessionStore.getState().status === 'signedOut';

/** Tells the user, below a title, why something that they asked for did not work. */
export function tellFailure(title: string, error: unknown) {
  if (isOfFormerUser(error)) return;
  const reason = explainError(error);
  // A proxy gives no reason, and the same sentence twice is none.
  showAlert(title, reason === title ? undefined : reason);
}

/** The same below the title that fits any failure. */
export const alertFailure = (error: unknown) => tellFailure(i18n.t('common.error'), error);
