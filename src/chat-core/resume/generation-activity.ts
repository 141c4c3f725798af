import { isActiveGenerationState } from '@/api/chat/generation-state';
import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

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
