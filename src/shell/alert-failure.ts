import { showAlert } from '@/device/alert';

import { getErrorMessage } from './error-message';
import { i18n } from './i18n/i18n';

/** Tells the user why something that they asked for did not work. */
export const alertFailure = (error: unknown) => showAlert(i18n.t('common.error'), getErrorMessage(error));
