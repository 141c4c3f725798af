import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

/** Whether nothing is new but what the last message, a reply, says. */
export function hasOnlyGrown(messages: ChatUIMessage[], before: ChatUIMessage[]): boolean {
  const last = messages.length - 1;
  return (
    messages.length === before.length &&
    messages[last]?.role === 'assistant' &&
    messages[last].id === before[last].id &&
    messages.every((message, index) => message === before[index] || index === last)
  );
}
