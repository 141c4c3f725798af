import { chatArchiveRoute } from '@/api/chat/archive-chat';
import { deleteArchivedChatRoute } from '@/api/chat/delete-archived-chat';
import { chatDeleteRoute } from '@/api/chat/delete-chat';
import { chatMarkReadRoute } from '@/api/chat/mark-chat-read';
import { chatRenameRoute } from '@/api/chat/rename-chat';
import { restoreArchivedChatRoute } from '@/api/chat/restore-archived-chat';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { findChat, findOwnChat, getChat, removeChat, type Chat } from './chats';
import { stop } from './conversation';

const now = () => new Date().toISOString();

function deleteChat(chat: Chat) {
  stop(chat);
  removeChat(chat);
}

function findArchivedChat(chatId: string, { user }: Session) {
  const chat = getChat(chatId);
  if (chat?.archivedTime && chat.createdBy === user.me.id) return chat;
  throw new Refusal(HttpErrorCode.NOT_FOUND, 'Archived chat not found');
}

export const managementAnswers = [
  answer(chatRenameRoute, (call) => {
    findOwnChat(call).name = call.body.name;
  }),

  answer(chatDeleteRoute, (call) => deleteChat(findOwnChat(call))),

  answer(chatArchiveRoute, (call) => {
    const chat = findOwnChat(call);
    if (chat.resourceId) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'This chat belongs to a resource');
    chat.archivedTime = call.body.archived ? now() : undefined;
  }),

  answer(restoreArchivedChatRoute, ({ params, session }) => {
    findArchivedChat(params.chatId, session).archivedTime = undefined;
  }),

  answer(deleteArchivedChatRoute, ({ params, session }) => deleteChat(findArchivedChat(params.chatId, session))),

  answer(chatMarkReadRoute, (call) => {
    const chat = findChat(call);
    if (chat.createdBy === call.session.user.me.id) chat.readTime = now();
  }),
];
