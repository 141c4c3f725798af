import { clearChatMessages } from '@/api/chat/clear-chat-messages';
import { getChatMessages } from '@/api/chat/get-chat-messages';
import { updateMessageFeedback } from '@/api/chat/update-message-feedback';

import type { ChatEndpoints } from './chat-endpoints';

/** The messages of every chat, an app's too, lie with the base. */
export const storedMessagesOf = (
  baseId: string,
  chatId: string,
): Pick<ChatEndpoints, 'messages' | 'feedback' | 'clearMessages'> => ({
  messages: async (query, options) => (await getChatMessages(baseId, chatId, query, options)).data,
  feedback: (messageId, type, comment) =>
    updateMessageFeedback(baseId, chatId, messageId, { type, ...(type && comment && { comment }) }),
  clearMessages: () => clearChatMessages(baseId, chatId),
});
