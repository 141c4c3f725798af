import type { IChatGenerationDurableState } from './generation-state';
import type { IChatMessageDelivery } from './send-queue';

/** What the server tells about a message, beside its parts. */
export interface IChatMessageMetadata {
  generation?: {
    status?: IChatGenerationDurableState;
    /** Set once nothing will be added to the reply any more. */
    finalizedAt?: string | number;
    /** Where in the stream a resumed reply goes on. */
    resumeAfterSeq?: number;
  };
  selectedModel?: string;
  /** In milliseconds. */
  timeCost?: number;
  usage?: { credit?: number };
  /** By model id. */
  modelUsage?: Record<string, { contextWindow?: number }>;
  /** In tokens. */
  contextWindowUsed?: number;
  /** On a user message that waits for its turn. */
  delivery?: IChatMessageDelivery;
  /** On what a run of a routine wrote. */
  routine?: { runId: string };
}
