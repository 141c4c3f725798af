import { type AlertButton, showAlert } from '@/device/alert';

import { i18n } from './i18n/i18n';

const asking =
  (style?: AlertButton['style']) =>
  (title: string, message: string, button: string, step: () => unknown, otherwise?: () => void) =>
    showAlert(title, message, [
      { text: i18n.t('common.cancel'), style: 'cancel', onPress: otherwise },
      { text: button, style, onPress: () => void step() },
    ]);

/** Asks the user, and does something only if they agree. */
export const askBefore = asking();

/** Asks the user before something is taken away. */
export const askBeforeLoss = asking('destructive');
