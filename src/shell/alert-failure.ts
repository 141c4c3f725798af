import { showAlert } from '@/device/alert';

import { explainError } from './explain-error';
import { i18n } from './i18n/i18n';

/** Tells the user why something that they asked for did not work. */
export const alertFailure = (error: unknown) => showAlert(i18n.t('common.error'), explainError(error));
