interface ChatTimes {
  id: string;
  createdTime: string;
  lastModifiedTime?: string | null;
}

/** Whether a chat has changed since the user last opened it. The times are ISO texts, so they can be compared like words. */
export function isChatUnread(chat: ChatTimes, lastOpenedAt: Record<string, string>, unreadBaseline?: string): boolean {
  const seenAt = lastOpenedAt[chat.id] ?? unreadBaseline;
  return seenAt !== undefined && (chat.lastModifiedTime ?? chat.createdTime) > seenAt;
}
