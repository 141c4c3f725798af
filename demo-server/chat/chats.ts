import type { Context } from 'hono';

import type { IChatRoutineRef } from '@/api/chat/chat-history-item';
import { ChatType } from '@/api/chat/chat-type';
import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { HttpErrorCode } from '@/core/http-error';
import { generateChatId } from '@/core/id';

import { Refusal } from '../router';
import type { Session } from '../sessions';
import type { Reply } from './reply';
import { atStart } from '../at-start';

export interface Chat {
  id: string;
  baseId: string;
  name: string;
  type: ChatType;
  resourceId?: string;
  createdBy: string;
  createdTime: string;
  lastModifiedTime: string;
  /** Replies that settled later count as unread by the owner. */
  readTime: string;
  archivedTime?: string;
  /** The place of the chat in its list, if the owner has moved it. */
  order?: number;
  routine?: IChatRoutineRef;
  /** The oldest first. */
  messages: IStoredChatMessage[];
  /** User messages that wait for the end of the running reply. */
  queue: IStoredChatMessage[];
  isQueuePaused: boolean;
  /**
   * Messages that the running reply has taken, and that the agent has not read. Without this list, such a message is stored at
   * once. With it, the message is stored when the agent reads it, and is lost if the user stops the reply before.
   */
  unread?: IStoredChatMessage[];
  /** The newest reply, running or not. */
  reply?: Reply;
  /** By the id of the prompt: a prompt that is posted again is not answered twice. */
  replies: Map<string, Reply>;
}

export const UNNAMED = 'New chat';

const chats = new Map<string, Chat>();
atStart(() => chats.clear());

/** The server's own record of a chat, for tests to compare with what a client shows. */
export const getChat = (chatId: string) => chats.get(chatId);

export const listChats = () => [...chats.values()];

type NewChat = Pick<Chat, 'baseId' | 'createdBy'> & Partial<Chat>;

export function addChat(chat: NewChat): Chat {
  const createdTime = chat.createdTime ?? new Date().toISOString();
  const added: Chat = {
    id: generateChatId(),
    name: UNNAMED,
    type: ChatType.SandboxAgent,
    createdTime,
    lastModifiedTime: createdTime,
    readTime: createdTime,
    messages: [],
    queue: [],
    isQueuePaused: false,
    replies: new Map(),
    ...chat,
  };
  chats.set(added.id, added);
  return added;
}

export const removeChat = ({ id }: Chat) => chats.delete(id);

/** Chats are private, but everybody in the base works on its apps and sees its routines. */
export const isSharedChat = ({ type }: Chat) => type === ChatType.AppGen || type === ChatType.Routine;

/** The chat that a call names in its path, or the newest one of the app that it names, if the caller may see it. */
export function findChat({ context, session }: { context: Context; session: Session }): Chat {
  const { baseId, chatId, appId } = context.req.param();
  const chat = appId ? listChats().findLast(({ resourceId }) => resourceId === appId) : chats.get(chatId);
  const isVisible = chat?.baseId === baseId && (chat.createdBy === session.user.me.id || isSharedChat(chat));
  if (!isVisible) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Chat not found');
  return chat;
}

/** Finds the chat of a call like `findChat`, for what only the owner may do. */
export function findOwnChat(call: Parameters<typeof findChat>[0]): Chat {
  const chat = findChat(call);
  if (chat.createdBy === call.session.user.me.id) return chat;
  throw new Refusal(HttpErrorCode.RESTRICTED_RESOURCE, 'Only the owner of the chat may do this');
}
