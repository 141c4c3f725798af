import { chatArchiveRoute } from '@/api/chat/archive-chat';
import { deleteArchivedChatRoute } from '@/api/chat/delete-archived-chat';
import { chatDeleteRoute } from '@/api/chat/delete-chat';
import { chatResourceTypeSchema, getChatResourcesRoute, type IChatResource } from '@/api/chat/get-chat-resources';
import { chatMarkReadRoute } from '@/api/chat/mark-chat-read';
import { chatMarkUnreadRoute } from '@/api/chat/mark-chat-unread';
import { chatRenameRoute } from '@/api/chat/rename-chat';
import { DATA_RESOURCE_CHANGES_PART_TYPE, resourceChangesPartDataSchema } from '@/api/chat/resource-changes';
import { restoreArchivedChatRoute } from '@/api/chat/restore-archived-chat';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import type { ISession } from '../sessions';
import { findChat, findOwnChat, getChat, removeChat, type IChat } from './chats';
import { stop } from './conversation';

const now = () => new Date().toISOString();

function deleteChat(chat: IChat) {
  stop(chat);
  removeChat(chat);
}

function findArchivedChat(chatId: string, { user }: ISession) {
  const chat = getChat(chatId);
  if (chat?.archivedTime && chat.createdBy === user.me.id) return chat;
  throw new Refusal(HttpErrorCode.NOT_FOUND, 'Archived chat not found');
}

/** What the agent made in this chat and did not delete again. */
function listResources({ messages }: IChat): IChatResource[] {
  const resources = new Map<string, IChatResource>();
  for (const part of messages.flatMap(({ parts }) => parts as { type: string; data?: unknown }[])) {
    if (part.type !== DATA_RESOURCE_CHANGES_PART_TYPE) continue;
    const { operations = [] } = resourceChangesPartDataSchema.parse(part.data).orvaneCli ?? {};
    for (const { resourceId, name = '', action, success, ...operation } of operations) {
      const { data: resourceType } = chatResourceTypeSchema.safeParse(operation.resourceType);
      if (!resourceType || !resourceId || !success) continue;
      if (action === 'create') resources.set(resourceId, { resourceType, resourceId, name });
      if (action === 'delete') resources.delete(resourceId);
    }
  }
  return [...resources.values()];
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

  answer(chatMarkUnreadRoute, (call) => {
    const chat = findChat(call);
    if (chat.createdBy === call.session.user.me.id) chat.readTime = '';
  }),

  answer(getChatResourcesRoute, (call) => ({ resources: listResources(findChat(call)) })),
];
