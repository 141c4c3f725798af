/*
 * Turns a chat into its list entry, adding what depends on the user and a state worked out from
 * the replies.
 */
import type { ChatHistoryItem } from '@/api/chat/chat-history-item';

import type { Chat } from './chats';
import { isPinned } from '../pin/pins';

function readActivity({ reply, messages, readTime }: Chat): Pick<ChatHistoryItem, 'state' | 'unread'> {
  // A running reply comes first, whatever the read time says, and is not unread before it settles.
  if (reply && !reply.isOver) return { state: reply.isWaitingOnUser ? 'waiting_input' : 'running', unread: false };
  const generation = messages.findLast(({ role }) => role === 'assistant')?.metadata?.generation;
  const unread = generation?.finalizedAt !== undefined && generation.finalizedAt > readTime;
  // Once read, a failed reply shows as idle too, so failed and completed both imply unread.
  if (!unread) return { state: 'idle', unread };
  return { state: generation?.status === 'failed' ? 'failed' : 'completed', unread };
}

/** A chat as lists show it to this user. */
export function toChatItem(chat: Chat, userId: string): ChatHistoryItem {
  const { id, name, type, resourceId, createdTime, createdBy, lastModifiedTime, order, routine } = chat;
  return {
    id,
    name,
    type,
    resourceId,
    createdTime,
    createdBy,
    lastModifiedTime,
    order,
    routine,
    canManage: createdBy === userId,
    pinned: isPinned(id, userId),
    ...readActivity(chat),
  };
}
