import type { IChatContext, IDataContextPartData } from '@/api/chat/chat-context';

import type { ChatPart } from './chat-message';

const DEVICE_TIME_ZONE = Intl.DateTimeFormat().resolvedOptions().timeZone;

export interface OutgoingContext {
  baseId: string;
  user: { id: string; name?: string; email?: string };
  timeZone: string;
  context: Pick<IChatContext, 'activeTab' | 'selectedElements'>;
}

export interface OutgoingMessage extends Omit<OutgoingContext, 'timeZone'> {
  /** The device's when missing. */
  timeZone?: string;
  text: string;
}

/** Takes over what the agent needs and nothing else that the given records may hold. */
export function buildContextPart({ baseId, user, timeZone, context }: OutgoingContext) {
  const { id, name, email } = user;
  const { activeTab, selectedElements } = context;
  const time = new Date().toISOString();
  const data: IDataContextPartData = { baseId, user: { id, name, email }, time, timeZone, activeTab, selectedElements };
  return { type: 'data-context' as const, data };
}

export const buildTextPart = (text: string) => (text.trim() ? { type: 'text' as const, text } : null);

export function buildMessageParts({ text, timeZone = DEVICE_TIME_ZONE, ...context }: OutgoingMessage): ChatPart[] {
  const textPart = buildTextPart(text);
  const contextPart = buildContextPart({ ...context, timeZone });
  return textPart ? [contextPart, textPart] : [contextPart];
}
