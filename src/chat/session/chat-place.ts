import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';

/** Where a chat belongs. */
export interface ChatPlace {
  baseId: string;
  chatId: string;
  /** The app that the chat builds, if it builds one. */
  appId?: string;
}

export function placeOf({ key, baseId, chatId }: ChatEndpoints): ChatPlace {
  const [kind, , appId] = key.split(':');
  return kind === 'app' ? { baseId, chatId, appId } : { baseId, chatId };
}
