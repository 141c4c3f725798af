import type { IDataArtifactPartData } from '@/api/artifact/data-artifact-part';
import type { IDataAttachmentsPartData, IDataContextPartData, IDataSelectionsPartData } from '@/api/chat/chat-context';
import type { QueueAck } from '@/api/chat/queue-ack';
import type { IResourceChangesPartData } from '@/api/chat/resource-changes';

import type { ChatErrorInfo } from '../errors/chat-error-info';

/** Ties a reply to the server's stream of it. */
export interface StreamBinding {
  streamInstanceId: string;
  messageId?: string;
  afterSeq?: number;
}

export interface ConversationInput {
  mode: 'steer' | 'followup';
  text: string;
}

export interface ContextCompaction {
  trigger?: 'auto' | 'manual';
  status?: 'compacting' | 'aborted';
  errorMessage?: string;
  preTokens?: number;
  postTokens?: number;
  durationMs?: number;
}

/**
 * What a "data-…" part holds, by the rest of its type.
 * The server's parts are not checked when they arrive: whoever reads one expects any member to be missing.
 */
export type ChatDataParts = {
  context: IDataContextPartData;
  selections: IDataSelectionsPartData;
  attachments: IDataAttachmentsPartData;
  /** Marks a user message that steered a running reply. */
  steered: unknown;
  /** What the user said while the reply ran. */
  'conversation-input': ConversationInput;
  'queue-ack': QueueAck;
  'steer-ack': { steered: boolean };
  'queue-changed': { queuedCount: number; paused?: boolean; steering?: string[] };
  'stream-binding': StreamBinding;
  error: { errorInfo: ChatErrorInfo };
  'context-compaction': ContextCompaction;
  'resource-changes': IResourceChangesPartData;
  artifact: IDataArtifactPartData;
  'app-preview-ready': unknown;
  appBuilderStage: { stage: string };
};
