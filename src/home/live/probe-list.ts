import type { InflightEntry } from '@/data/running/inflight';

import type { ProbeEntry } from './live-probe';

export const LIVE_WINDOW_MS = 15 * 60_000;
export const LIVE_PROBE_LIMIT = 12;

/** A listed chat whose turn may be under way. */
export interface LiveCandidate extends ProbeEntry {
  isApp: boolean;
  /** The time of the last change, as an ISO text. */
  lastModifiedTime?: string;
}

/**
 * The chats whose state the server is asked for: those with a turn that began on this device, and the latest of the
 * others, newest first.
 */
export function listProbes(
  candidates: LiveCandidate[],
  inflight: Record<string, InflightEntry>,
  now: number,
): ProbeEntry[] {
  const isRecent = ({ lastModifiedTime = '' }: LiveCandidate) => Date.parse(lastModifiedTime) > now - LIVE_WINDOW_MS;
  const begun = Object.entries(inflight).map(([chatId, { baseId, appId, name }]) => ({ baseId, chatId, appId, name }));
  const listed = candidates.filter(
    (candidate) => !(candidate.chatId in inflight) && (!candidate.isApp || candidate.appId) && isRecent(candidate),
  );
  return [...begun, ...listed.slice(0, LIVE_PROBE_LIMIT)];
}
