import type { ChatType } from '@/api/chat/chat-type';
import { clearChatMessagesRoute } from '@/api/chat/clear-chat-messages';
import { createChatRoute } from '@/api/chat/create-chat';
import { getChatMessagesRoute, type IChatMessagesPage } from '@/api/chat/get-chat-messages';
import { updateMessageFeedbackRoute } from '@/api/chat/update-message-feedback';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { users } from '../users';
import { findBase } from '../workspace';
import { addChat, findChat, findOwnChat, type IChat } from './chats';
import { stop } from './conversation';

const PAGE_SIZE = 10;

const senders = Object.fromEntries(users.map(({ me: { id, name, avatar } }) => [id, { name, avatar }]));

function readPage({ messages, queue }: IChat, limit = PAGE_SIZE, before?: string): IChatMessagesPage {
  const end = before ? messages.findIndex(({ id }) => id === before) : messages.length;
  if (end < 0) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Message not found');
  const start = Math.max(0, end - limit);
  return {
    messages: messages.slice(start, end),
    hasMore: start > 0,
    users: senders,
    ...(!before && { queued: queue }),
  };
}

function findMessage(chat: IChat, messageId: string) {
  const message = chat.messages.find(({ id }) => id === messageId);
  if (!message) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Message not found');
  return message;
}

export const messageAnswers = [
  answer(createChatRoute, ({ context, params, body, session }) => {
    const { id: baseId } = findBase(params.baseId);
    const { id, resourceId, type } = body;
    const chat = addChat({
      baseId,
      createdBy: session.user.me.id,
      ...(id && { id }),
      ...(type && { type: type as ChatType }),
      resourceId,
    });
    return context.json({ chatId: chat.id }, 201);
  }),

  answer(getChatMessagesRoute, (call) => {
    const { limit, before } = call.context.req.query();
    return call.context.json(readPage(findChat(call), limit ? Number(limit) : undefined, before));
  }),

  answer(updateMessageFeedbackRoute, (call) => {
    const { type, comment } = call.body;
    const message = findMessage(findChat(call), call.params.messageId);
    message.feedback = type ? { type, comment } : null;
    return call.context.json(message.feedback);
  }),

  answer(clearChatMessagesRoute, (call) => {
    const chat = findOwnChat(call);
    stop(chat);
    Object.assign(chat, { messages: [], queue: [], isQueuePaused: false, reply: undefined });
    chat.replies.clear();
  }),
];
