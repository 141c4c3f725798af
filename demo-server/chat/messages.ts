import type { ChatType } from '@/api/chat/chat-type';
import { clearChatMessagesRoute } from '@/api/chat/clear-chat-messages';
import { createChatRoute } from '@/api/chat/create-chat';
import { getChatMessagesRoute, type IChatMessagesPage, type IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { injectAttachmentUrlsIntoText } from '@/api/chat/markers/attachment-markers';
import { updateMessageFeedbackRoute } from '@/api/chat/update-message-feedback';
import { HttpErrorCode } from '@/core/http-error';

import { fileAddresses } from '../attachments/uploads';
import { listChat } from '../habits';
import { answer, Refusal } from '../router';
import { users } from '../users';
import { findBase } from '../workspace';
import { addChat, findChat, findOwnChat, type Chat } from './chats';
import { stop } from './conversation';

const PAGE_SIZE = 10;

const senders = Object.fromEntries(users.map(({ me: { id, name, avatar } }) => [id, { name, avatar }]));

function readPage(chat: Chat, limit = PAGE_SIZE, before?: string): IChatMessagesPage {
  const { messages, queue } = listChat(chat);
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

/** Adds the addresses of attached files, since the client that sends a file does not know its address. */
function withFiles(message: IStoredChatMessage, addresses: ReadonlyMap<string, string>): IStoredChatMessage {
  if (message.role !== 'user') return message;
  const parts = (message.parts as { text?: string }[]).map((part) =>
    part.text ? { ...part, text: injectAttachmentUrlsIntoText(part.text, addresses) } : part,
  );
  return { ...message, parts };
}

function findMessage(chat: Chat, messageId: string) {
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
    const page = readPage(findChat(call), limit ? Number(limit) : undefined, before);
    const addresses = fileAddresses(call.context.req.raw);
    return call.context.json({ ...page, messages: page.messages.map((message) => withFiles(message, addresses)) });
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
