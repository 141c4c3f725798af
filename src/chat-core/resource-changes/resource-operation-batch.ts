import { resourceChangesPartDataSchema, type IResourceOperationBatch } from '@/api/chat/resource-changes';

import type { ChatPart } from '../messages/chat-message';

export interface ResourceOperationBatch extends IResourceOperationBatch {
  toolCallId: string;
}

/** What the tool calls of a reply changed, one batch for each call that reported changes. */
export const getResourceOperationBatches = (parts: ChatPart[]): ResourceOperationBatch[] =>
  parts.flatMap((part) => {
    // Written out: its name stands beside the schemas, which a chat without changes need not load.
    if (part.type !== 'data-resource-changes') return [];
    const { toolCallId, orvaneCli } = resourceChangesPartDataSchema.safeParse(part.data).data ?? {};
    return toolCallId && orvaneCli ? [{ toolCallId, ...orvaneCli }] : [];
  });
