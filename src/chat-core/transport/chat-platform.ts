import { pause } from './pause';

export type Unsubscribe = () => void;

/** What the engine needs to know about the host that shows a chat. */
export interface ChatPlatform {
  isVisible: () => boolean;
  isOnline: () => boolean;
  onVisibilityChange: (callback: (visible: boolean) => void) => Unsubscribe;
  onOnlineChange: (callback: (online: boolean) => void) => Unsubscribe;
  onFocus: (callback: () => void) => Unsubscribe;
  /** Tells the host's other views of the chat that it changed. */
  notifyPeers: (chatId: string) => void;
  onPeersNotify: (chatId: string, callback: () => void) => Unsubscribe;
}

const unsubscribe: Unsubscribe = () => {};
const subscribe = () => unsubscribe;

/** Settles once the device has a network, at the latest after half a minute without one, or as soon as somebody calls it off. */
export async function untilOnline(platform: ChatPlatform, callOff?: AbortSignal): Promise<void> {
  if (platform.isOnline() || callOff?.aborted) return;
  const waiting = new AbortController();
  const end = () => waiting.abort();
  const unsubscribe = platform.onOnlineChange((online) => online && end());
  callOff?.addEventListener('abort', end);
  await pause(30_000, waiting.signal);
  callOff?.removeEventListener('abort', end);
  unsubscribe();
}

/** A platform for hosts that are always visible and online, and have no other views. */
export const inertChatPlatform: ChatPlatform = {
  isVisible: () => true,
  isOnline: () => true,
  onVisibilityChange: subscribe,
  onOnlineChange: subscribe,
  onFocus: subscribe,
  notifyPeers: () => {},
  onPeersNotify: subscribe,
};
