import type { QueryClient } from '@tanstack/react-query';

import { chatArchive } from '@/api/chat/archive-chat';
import { chatDelete } from '@/api/chat/delete-chat';
import { chatRename } from '@/api/chat/rename-chat';
import { addPin } from '@/api/pin/add-pin';
import { deletePin } from '@/api/pin/delete-pin';
import { PinType } from '@/api/pin/pin-type';
import { i18n } from '@/shell/i18n/i18n';
import { queryKeys } from '@/shell/queries/query-keys';
import { useChange } from '@/shell/queries/use-change';

import { showChatNotice } from './chat-notice';
import { markChatGone } from './gone-chats';
import { refreshChatLists } from './refresh-chat-lists';
import { isPinUnsupported } from '../lists/unsupported';

interface ChatRef {
  baseId: string;
  chatId: string;
}

async function setPinned({ chatId, pinned }: ChatRef & { pinned: boolean }) {
  try {
    await (pinned ? addPin : deletePin)({ id: chatId, type: PinType.Chat });
  } catch (error) {
    throw isPinUnsupported(error) ? new Error(i18n.t('chat.menu.pinUnsupported')) : error;
  }
}

/** What a menu can do with a chat of any base. Each change is complete when the lists on screen show it. */
export function useChatActions() {
  const of = ({ chatId }: ChatRef) => `chat ${chatId}`;
  const refresh = async (cache: QueryClient, { baseId }: ChatRef) =>
    refreshChatLists(cache, baseId, queryKeys.recentChatsAll);
  return {
    rename: useChange({
      of,
      call: async ({ baseId, chatId, name }: ChatRef & { name: string }) => chatRename(baseId, chatId, name),
      refresh,
    }),
    remove: useChange({
      of,
      call: async ({ baseId, chatId }: ChatRef) => {
        await chatDelete(baseId, chatId);
        showChatNotice('deleted');
        markChatGone(chatId);
      },
      // The deleted chat may have belonged to an app that is on screen: its record has to be read again, and the app gets a new
      // chat.
      refresh: async (cache, { baseId }) =>
        refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.apps(baseId)),
    }),
    togglePin: useChange({ of, call: setPinned, refresh }),
    archive: useChange({
      of,
      call: async ({ baseId, chatId }: ChatRef) => {
        await chatArchive(baseId, chatId);
        showChatNotice('archived');
        markChatGone(chatId);
      },
      refresh: async (cache, { baseId }) =>
        refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.archivedChats),
    }),
  };
}
