import type { ChatThread } from './chat-thread';
import type { Unsubscribe } from '../transport/chat-platform';

const NOTICE_DELAY_MS = 500;
/** The peer may have told of a message whose reply had not begun yet. */
const SECOND_PROBE_DELAY_MS = 2500;

/** Keeps the views of one chat that share a host in step. */
export function followPeers({ chatId, chat, watch, platform }: ChatThread): Unsubscribe {
  let first: ReturnType<typeof setTimeout> | undefined;
  let second: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;
  const answerNotice = async () => {
    first = undefined;
    clearTimeout(second);
    const result = await watch.probe('manual').catch(() => undefined);
    if (result?.state === 'none' && !isOver)
      second = setTimeout(() => watch.startProbe('manual'), SECOND_PROBE_DELAY_MS);
  };
  const unsubscribes = [
    platform.onPeersNotify(chatId, () => {
      first ??= setTimeout(answerNotice, NOTICE_DELAY_MS);
    }),
    chat.store.subscribe((now, before) => now.status !== before.status && platform.notifyPeers(chatId)),
  ];
  platform.notifyPeers(chatId);
  return () => {
    isOver = true;
    clearTimeout(first);
    clearTimeout(second);
    unsubscribes.forEach((unsubscribe) => unsubscribe());
  };
}
