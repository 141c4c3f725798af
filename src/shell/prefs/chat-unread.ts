interface ChatTimes {
  id: string;
  createdTime: string;
  lastModifiedTime?: string | null;
}

/** Whether a chat changed since it was last opened. The times are ISO texts, whose order is that of the alphabet. */
export function isChatUnread(chat: ChatTimes, lastOpenedAt: Record<string, string>, unreadBaseline?: string): boolean {
  const seenAt = lastOpenedAt[chat.id] ?? unreadBaseline;
  return seenAt !== undefined && (chat.lastModifiedTime ?? chat.createdTime) > seenAt;
}
