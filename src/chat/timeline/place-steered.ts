import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { isFinalizedGenerationMessage } from '@/chat-core/messages/generation-state';
import { getMessageText } from '@/chat-core/messages/message-text';
import { isSteered } from '@/chat-core/messages/user-message';

/**
 * What was said into a running reply is listed before that reply and stands inside it, where the agent has read it. The agent
 * reads only between its steps: when the reply ended before that, the message stands at the end of the reply.
 */
export function placeSteered(messages: ChatUIMessage[], isRunning: boolean): ChatUIMessage[] {
  let said: ChatUIMessage[] = [];
  return messages.flatMap((message) => {
    if (isSteered(message)) {
      said.push(message);
      return [];
    }
    const { role, parts } = message;
    const unread = said.slice(parts.filter(({ type }) => type === 'data-conversation-input').length);
    said = [];
    const mayReadOn = isRunning && !isFinalizedGenerationMessage(message);
    if (role === 'user' || mayReadOn || !unread.length) return message;
    const toPart = (steered: ChatUIMessage) => ({
      type: 'data-conversation-input' as const,
      data: { mode: 'steer' as const, text: getMessageText(steered) },
    });
    return { ...message, parts: [...parts, ...unread.map(toPart)] };
  });
}
