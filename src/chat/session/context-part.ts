import type { IDataContextPartData } from '@/api/chat/chat-context';

interface MessageContext {
  baseId: string;
  user?: { id: string; name: string; email: string };
  timeZone: string;
  now?: Date;
}

/** The first part of every message: tells the agent who writes from where, and when. */
export function buildContextPart({ baseId, user, timeZone, now = new Date() }: MessageContext) {
  const data: IDataContextPartData = {
    baseId,
    ...(user && { user: { id: user.id, name: user.name, email: user.email } }),
    time: now.toISOString(),
    timeZone,
  };
  return { type: 'data-context' as const, data };
}
