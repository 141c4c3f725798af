import type { IChatContext, IDataContextPartData } from '@/api/chat/chat-context';

import type { ChatPart } from './chat-message';

const DEVICE_TIME_ZONE = Intl.DateTimeFormat().resolvedOptions().timeZone;

export interface OutgoingContext {
  baseId: string;
  user?: { id: string; name?: string; email?: string };
  timeZone: string;
  /** What the user has open, where a client knows it. */
  context?: Pick<IChatContext, 'activeTab' | 'selectedElements'>;
  now?: Date;
}

export interface OutgoingMessage extends Omit<OutgoingContext, 'timeZone'> {
  /** The time zone of the user. If it is left out, that of the device is taken. */
  timeZone?: string;
  text: string;
}

/** Tells the agent who writes from where, and when; nothing else that the given records may hold. */
export function buildContextPart({ baseId, user, timeZone, context, now = new Date() }: OutgoingContext) {
  const data: IDataContextPartData = {
    baseId,
    ...(user && { user: { id: user.id, name: user.name, email: user.email } }),
    time: now.toISOString(),
    timeZone,
    ...(context && { activeTab: context.activeTab, selectedElements: context.selectedElements }),
  };
  return { type: 'data-context' as const, data };
}

export const buildTextPart = (text: string) => (text.trim() ? { type: 'text' as const, text } : null);

export function buildMessageParts({ text, timeZone = DEVICE_TIME_ZONE, ...context }: OutgoingMessage): ChatPart[] {
  const textPart = buildTextPart(text);
  const contextPart = buildContextPart({ ...context, timeZone });
  return textPart ? [contextPart, textPart] : [contextPart];
}
