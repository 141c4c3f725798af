interface ChatTimes {
  id: string;
  /** The app that the chat builds, if it builds one. */
  appId?: string;
  createdTime: string;
  lastModifiedTime?: string | null;
}

/**
 * Whether a chat has changed since the user last opened it, or the app that it builds. The times are ISO texts, so they can be
 * compared like words.
 */
export function isChatUnread(chat: ChatTimes, lastOpenedAt: Record<string, string>, unreadBaseline?: string): boolean {
  const openedAt = [chat.id, chat.appId ?? ''].flatMap((id) => lastOpenedAt[id] ?? []);
  const seenAt = openedAt.sort().at(-1) ?? unreadBaseline;
  return seenAt !== undefined && (chat.lastModifiedTime ?? chat.createdTime) > seenAt;
}
