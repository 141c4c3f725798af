import { filledText, isRecord } from '@/chat-core/messages/json';

/** What the server says with a notification. An empty id is none. */
export function readPayload(data: unknown) {
  const { type, baseId, chatId, routineId } = isRecord(data) ? data : {};
  return {
    type,
    baseId: filledText(baseId),
    chatId: filledText(chatId),
    routineId: filledText(routineId),
  };
}
