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

/**
 * Null when the part has nothing to show; it parts the tool calls around it all the same. A kind in small letters is a type
 * of its own, where any text would make all kinds alike.
 */
type Show<Data> = (data: Partial<Data>) => { kind: Lowercase<string> } | null;

/**
 * What becomes of each kind of data part. One that is shown tells its block, and the chat draws a block by its kind. A
 * silent one is read by whoever needs it. A signal speaks to the client, and is no part of the message.
 */
const DATA_PARTS = {
  context: 'silent',
  selections: 'silent',
  attachments: 'silent',
  steered: 'silent',
  'conversation-input': ({ text, mode }) =>
    typeof text === 'string' ? { kind: 'input', text, mode: mode === 'followup' ? mode : ('steer' as const) } : null,
  'queue-ack': 'signal',
  'steer-ack': 'signal',
  'queue-changed': 'signal',
  'stream-binding': 'signal',
  error: ({ errorInfo }) => (errorInfo ? { kind: 'error', error: errorInfo } : null),
  'context-compaction': (data) => ({ kind: 'compaction', data }),
  // A card below the reply shows what the reply has changed and made.
  'resource-changes': 'silent',
  artifact: 'silent',
  'app-preview-ready': 'silent',
  appBuilderStage: 'silent',
} satisfies { [Name in keyof ChatDataParts]: 'silent' | 'signal' | Show<ChatDataParts[Name]> };

type ShownPart = Extract<(typeof DATA_PARTS)[keyof typeof DATA_PARTS], (data: never) => unknown>;

/** What the shown parts tell. */
export type DataBlock = NonNullable<ReturnType<ShownPart>>;

type DataPartUse = 'silent' | 'signal' | ((data: object) => DataBlock | null);

/** By the type of the part. A newer server may send others, which don't show. */
export const DATA_PART_USES = new Map(
  Object.entries(DATA_PARTS).map(([name, use]) => [`data-${name}`, use as DataPartUse]),
);
