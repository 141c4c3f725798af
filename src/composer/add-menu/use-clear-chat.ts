import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { showAlert } from '@/device/alert';
import { alertFailure } from '@/shell/alert-failure';
import { askBeforeLoss } from '@/shell/ask-before';

/** Asks before a chat is emptied, which is refused while a reply runs or messages wait. */
export function useClearChat(busy: boolean, onClear?: () => Promise<unknown>) {
  const { t } = useTranslation();
  // A reply may begin while the user is still being asked, so the latest value counts.
  const busyNow = useRef(busy);
  useEffect(() => void (busyNow.current = busy), [busy]);

  const unlessBusy = (step: () => void) =>
    busyNow.current ? showAlert(t('chat.menu.clearTitle'), t('chat.menu.clearBusy')) : step();

  return () =>
    unlessBusy(() =>
      askBeforeLoss(t('chat.menu.clearTitle'), t('chat.menu.clearConfirm'), t('chat.menu.clear'), () =>
        unlessBusy(() => void onClear?.().catch(alertFailure)),
      ),
    );
}
