import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';

/** Where a chat belongs. */
export interface ChatPlace {
  baseId: string;
  chatId: string;
  /** Only of the chat that builds an app. */
  appId?: string;
}

export function placeOf({ key, baseId, chatId }: ChatEndpoints): ChatPlace {
  const [kind, , appId] = key.split(':');
  return kind === 'app' ? { baseId, chatId, appId } : { baseId, chatId };
}
