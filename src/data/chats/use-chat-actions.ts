import { useMutation, useQueryClient } from '@tanstack/react-query';

import { chatArchive } from '@/api/chat/archive-chat';
import { chatDelete } from '@/api/chat/delete-chat';
import { chatRename } from '@/api/chat/rename-chat';
import { addPin } from '@/api/pin/add-pin';
import { deletePin } from '@/api/pin/delete-pin';
import { PinType } from '@/api/pin/pin-type';
import { i18n } from '@/shell/i18n/i18n';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';
import { ifInDoubt } from '@/shell/queries/read-again';

import { showChatNotice } from './chat-notice';
import { markChatGone } from './gone-chats';
import { refreshChatLists } from './refresh-chat-lists';
import { isPinUnsupported } from '../lists/unsupported';

interface ChatRef {
  baseId: string;
  chatId: string;
}

const ofChat = <Answer>({ chatId }: ChatRef, change: () => Promise<Answer>) => inTurn(`chat ${chatId}`, change);

async function setPinned({ chatId, pinned }: ChatRef & { pinned: boolean }) {
  try {
    await (pinned ? addPin : deletePin)({ id: chatId, type: PinType.Chat });
  } catch (error) {
    throw isPinUnsupported(error) ? new Error(i18n.t('chat.menu.pinUnsupported')) : error;
  }
}

/** What a menu can do with a chat of any base. Each change is complete when the lists on screen show it. */
export function useChatActions() {
  const cache = useQueryClient();
  const refresh = (baseId: string) => refreshChatLists(cache, baseId, queryKeys.recentChatsAll);
  const onError = ifInDoubt(({ baseId }: ChatRef) => refresh(baseId));
  return {
    rename: useMutation({
      mutationFn: ({ name, ...chat }: ChatRef & { name: string }) =>
        ofChat(chat, () => chatRename(chat.baseId, chat.chatId, name)),
      onError,
      onSuccess: (_, { baseId }) => refresh(baseId),
    }),
    remove: useMutation({
      mutationFn: (chat: ChatRef) => ofChat(chat, () => chatDelete(chat.baseId, chat.chatId)),
      onError,
      onSuccess: (_, { baseId, chatId }) => {
        showChatNotice('deleted');
        markChatGone(chatId);
        // The deleted chat may have belonged to an app that is on screen: its record has to be read again, and the app gets a
        // new chat.
        return refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.apps(baseId));
      },
    }),
    togglePin: useMutation({
      mutationFn: (chat: Parameters<typeof setPinned>[0]) => ofChat(chat, () => setPinned(chat)),
      onError,
      onSuccess: (_, { baseId }) => refresh(baseId),
    }),
    archive: useMutation({
      mutationFn: (chat: ChatRef) => ofChat(chat, () => chatArchive(chat.baseId, chat.chatId)),
      onError,
      onSuccess: (_, { baseId, chatId }) => {
        showChatNotice('archived');
        markChatGone(chatId);
        return refreshChatLists(cache, baseId, queryKeys.recentChatsAll, queryKeys.archivedChats);
      },
    }),
  };
}
