import type { CompletionEvent } from './completion-event';

export const BANNER_DEDUPE_MS = 60_000;

/** News with the same key is told once. A chat that waits for the user has one key, whichever turn waits. */
export function dedupeKey(chatId: string, turnId: string | undefined, outcome: CompletionEvent['outcome']): string {
  if (outcome === 'waiting') return `${chatId}:waiting`;
  return turnId ? `${chatId}:${turnId}` : chatId;
}

interface Moment {
  appActive: boolean;
  onScreenChatId?: string;
  chatId: string;
  /** The user wants no notice of this kind. */
  switchedOff: boolean;
  lastAnnouncedAt?: number;
  now: number;
}

/** Why a banner is not shown, if so. */
export function bannerSuppression({ appActive, onScreenChatId, chatId, switchedOff, lastAnnouncedAt, now }: Moment) {
  if (!appActive) return 'background';
  if (onScreenChatId === chatId) return 'onScreen';
  if (switchedOff) return 'switchedOff';
  // The clock may have been set back since.
  if (lastAnnouncedAt !== undefined && Math.abs(now - lastAnnouncedAt) < BANNER_DEDUPE_MS) return 'duplicate';
  return undefined;
}
