import { i18n } from '@/shell/i18n/i18n';
import { useNetworkStore } from '@/shell/network/network-store';

/** Tells briefly that a chat was changed as the user asked. */
export const showChatNotice = (change: 'deleted' | 'archived' | 'restored') =>
  useNetworkStore.getState().showSendNotice(i18n.t(`chat.notice.${change}`), 'success');
