import type { IChatGenerationDurableState } from './generation-state';
import type { IChatMessageDelivery } from './send-queue';

/** What the server knows about a message, apart from its parts. */
export interface IChatMessageMetadata {
  generation?: {
    status?: IChatGenerationDurableState;
    /** Set when the reply is over, and nothing more will be added to it. */
    finalizedAt?: string | number;
    /**
     * The last position in the stream whose events are already in the message. A resumed stream continues behind it.
     */
    resumeAfterSeq?: number;
  };
  selectedModel?: string;
  /** The time that the reply took, in milliseconds. */
  timeCost?: number;
  usage?: { credit?: number };
  /** The size of the context window, by the id of the model. */
  modelUsage?: Record<string, { contextWindow?: number }>;
  /** The used part of the context window, in tokens. */
  contextWindowUsed?: number;
  /** Set for a user's message that waits while a reply is being written. */
  delivery?: IChatMessageDelivery;
  /** Set for messages that were written in a run of a routine. */
  routine?: { runId: string };
}
