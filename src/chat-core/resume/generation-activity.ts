import { isActiveGenerationState } from '@/api/chat/generation-state';
import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

import { shouldForceAttachActiveGeneration, type ProbeReason } from './probe-reason';

export type GenerationActivity = 'none' | 'active' | 'completed' | 'failed';

const ENDED: Partial<Record<string, GenerationActivity>> = {
  completed: 'completed',
  succeeded: 'completed',
  failed: 'failed',
  stale: 'failed',
};

export function toActivityState(state?: IChatGenerationStatus['generationState']): GenerationActivity {
  if (isActiveGenerationState(state)) return 'active';
  return ENDED[state ?? ''] ?? 'none';
}

export const shouldAttachActiveGeneration = ({ recommendedAction }: IChatGenerationStatus): boolean =>
  recommendedAction === 'resume_stream' || recommendedAction === 'keep_stream';

/** The server no longer writes to the stream that the client read last. */
export const hasLostStream = ({ transportState }: IChatGenerationStatus): boolean =>
  transportState === 'invalid' || transportState === 'attachable';

/** A chat that just opened may be attaching already, and a stream that waits for a reader is then no news. */
const isOpening = (reason: ProbeReason) => reason === 'mount' || reason === 'initial-db-sync';

/** Whether to attach to the running reply, and whether to do so although it counts as attached. */
export function planAttach(
  status: IChatGenerationStatus,
  reason: ProbeReason,
  localStreamRuns: boolean,
): 'no' | 'once' | 'force' {
  const insists = shouldForceAttachActiveGeneration(reason);
  const lost = hasLostStream(status);
  if (!shouldAttachActiveGeneration(status) || (localStreamRuns && !lost && !insists)) return 'no';
  const force = insists || (lost && !(status.transportState === 'attachable' && isOpening(reason)));
  return force ? 'force' : 'once';
}
