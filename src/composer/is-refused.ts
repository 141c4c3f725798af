import { showAlert } from '@/device/alert';
import { getErrorMessage } from '@/shell/error-message';
import { i18n } from '@/shell/i18n/i18n';

/** Whether a message that was sent has to come back to the user. A failure is told, and counts as a refusal. */
export async function isRefused(send: () => unknown): Promise<boolean> {
  try {
    return (await send()) === 'rejected';
  } catch (error) {
    showAlert(i18n.t('common.error'), getErrorMessage(error));
    return true;
  }
}
