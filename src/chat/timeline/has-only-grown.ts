import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

/** Whether the last message is a reply that has grown, and all other messages are the same as before. */
export function hasOnlyGrown(messages: ChatUIMessage[], before: ChatUIMessage[]): boolean {
  const last = messages.length - 1;
  return (
    messages.length === before.length &&
    messages[last]?.role === 'assistant' &&
    messages[last].id === before[last].id &&
    messages.every((message, index) => message === before[index] || index === last)
  );
}
