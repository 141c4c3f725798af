import { useMutation, useQueryClient } from '@tanstack/react-query';

import { chatArchive } from '@/api/chat/archive-chat';
import { chatDelete } from '@/api/chat/delete-chat';
import { chatRename } from '@/api/chat/rename-chat';
import { addPin } from '@/api/pin/add-pin';
import { deletePin } from '@/api/pin/delete-pin';
import { PinType } from '@/api/pin/pin-type';
import { queryKeys } from '@/shell/queries/query-keys';

import { changeFoundChat } from './cached-chats';
import { showChatNotice } from './chat-notice';
import type { HomeChat } from './home-chat';
import { refreshChatLists } from './refresh-chat-lists';
import { noteRemoval } from './removals';

interface ChatRef {
  baseId: string;
  chatId: string;
}

/** What a menu can do with a chat of any base. Each change is complete when the lists on screen show it. */
export function useChatActions() {
  const cache = useQueryClient();
  const refresh = ({ baseId, chatId }: ChatRef, change?: Partial<HomeChat>) => {
    changeFoundChat(cache, baseId, chatId, change);
    return refreshChatLists(cache, baseId, queryKeys.recentChatsAll);
  };
  const takeAway = (chat: ChatRef, notice: 'deleted' | 'archived') => {
    showChatNotice(notice);
    noteRemoval(chat.chatId);
    return refresh(chat);
  };
  return {
    rename: useMutation({
      mutationFn: ({ baseId, chatId, name }: ChatRef & { name: string }) => chatRename(baseId, chatId, name),
      onSuccess: (_, { name, ...chat }) => refresh(chat, { name }),
    }),
    remove: useMutation({
      mutationFn: ({ baseId, chatId }: ChatRef) => chatDelete(baseId, chatId),
      onSuccess: (_, chat) => takeAway(chat, 'deleted'),
    }),
    togglePin: useMutation({
      mutationFn: ({ chatId, pinned }: ChatRef & { pinned: boolean }) =>
        (pinned ? addPin : deletePin)({ id: chatId, type: PinType.Chat }),
      onSuccess: (_, { pinned, ...chat }) => refresh(chat, { pinned }),
    }),
    archive: useMutation({
      mutationFn: ({ baseId, chatId }: ChatRef) => chatArchive(baseId, chatId),
      onSuccess: (_, chat) => {
        void cache.invalidateQueries({ queryKey: queryKeys.archivedChats });
        return takeAway(chat, 'archived');
      },
    }),
  };
}
