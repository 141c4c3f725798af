import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';
import type { QueueAck } from '@/api/chat/queue-ack';

/** How many older pages are read before a message counts as lost. */
const MAX_OLDER_PAGES = 10;

/** Where the server has a message: in the chat, or at a place in its queue, the first of which is 1. */
export type Whereabouts = { place: 'chat' } | { place: 'queue'; position: number };

/** What the server would have answered, had it put the message into its queue just now. */
export const toQueueAck = (messageId: string, found: Whereabouts, paused: boolean): QueueAck | undefined =>
  found.place === 'queue' ? { queued: true, messageId, position: found.position, paused } : undefined;

/** Gives the newest page, or the one before a message. */
type ReadPage = (before?: string) => Promise<IChatMessagesPage | undefined>;

export function checkPage(page?: IChatMessagesPage): IChatMessagesPage {
  if (!Array.isArray(page?.messages)) throw new TypeError('The answer is no page of messages');
  return page;
}

/**
 * Asks the server where it has a message, and gives nothing when it has none with that id. What was listed before the message
 * was said is older: beyond that, nobody has to look.
 */
export async function findMessage(
  messageId: string,
  read: ReadPage,
  isOlder: (id: string) => boolean,
): Promise<Whereabouts | undefined> {
  let page = checkPage(await read());
  const position = (page.queued ?? []).findIndex(({ id }) => id === messageId) + 1;
  if (position) return { place: 'queue', position };
  for (let left = MAX_OLDER_PAGES; ; left -= 1) {
    const { messages, hasMore } = page;
    if (messages.some(({ id }) => id === messageId)) return { place: 'chat' };
    if (!hasMore || !left || messages.some(({ id }) => isOlder(id))) return undefined;
    page = checkPage(await read(messages[0]?.id));
  }
}
